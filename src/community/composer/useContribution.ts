import { trackError } from '#/analytics/errors';
import { identityGuard } from '#/base/api/identityEpoch';
import { SECOND_MILLIS } from '#/base/time';
import { useToast } from '#/design/toast/toastContext';
import { getCurrentRoute } from '#/navigation/currentRoute';
import { navigationService } from '#/navigation/navigationService';

import { useMessageInput, useMessageInputText } from '../messageInput';
import { readPostParams } from '../postParams';
import { readDraft } from '../sharing/shareParams';
import { commentOn, composerNamed, newPostIn, questionFrom, type Sending } from './composers';

interface Contribution {
  feedId: string;
  /** What the person wrote. */
  message: string;
  /** Called at the first try: what it gives sends the text, now and when they try again. */
  begin: () => Sending;
  failureMessage: string;
  /** Goes back from the full-screen composer, if the text still stands there. */
  closesComposer?: boolean;
  onDone?: (id: string) => void;
}

const TIME_TO_RETRY = 12 * SECOND_MILLIS;

/**
 * Gives what sends the text that a composer shows. It is one at a time there: further taps do nothing meanwhile. The page
 * can be left, and a text that couldn't be sent waits in its composer.
 */
export function useContribution(composerName: string) {
  const { displayToast } = useToast();
  const composer = useMessageInputText(composerName);
  const { setMessageInputVisible } = useMessageInput();

  return async function contribute({ feedId, message, begin, failureMessage, closesComposer = false, onDone }: Contribution) {
    const isSamePerson = identityGuard();
    const draft = composer.shown.get();
    const isInFront = () => composer.shown.get() === draft && composerInFront() === composerName;

    function finish({ id }: { id: string }) {
      if (!isSamePerson()) return;
      if (isInFront()) {
        setMessageInputVisible(false);
        if (closesComposer) navigationService.navigationRef.goBack();
      }
      composer.remove(draft);
      onDone?.(id);
    }

    function fail(error: unknown) {
      trackError(error, undefined, { reportToAmplitude: false });
      if (!isSamePerson()) return;
      const retry = { label: 'Try again', onPress: () => void attempt(draft.text.get()) };
      displayToast({ message: failureMessage, ...(isInFront() ? {} : { action: retry, duration: TIME_TO_RETRY }) });
    }

    async function attempt(text: string) {
      if (!text || draft.isSending.get() || !isSamePerson()) return;
      draft.isSending.set(true);
      draft.text.set(text);
      draft.send ??= begin();
      await draft.send({ feedId, message: text }).then(finish, fail).catch(trackError);
      draft.isSending.set(false);
    }

    await attempt(message);
  };
}

/** Whether the page in front holds a text for the community that hasn't been sent. */
export function isWritingToCommunity(): boolean {
  const name = composerInFront();
  return name !== undefined && composerNamed(name).shown.get().text.get() !== '';
}

/** The name of the composer on the page in front. */
function composerInFront(): string | undefined {
  const { name, params } = getCurrentRoute() ?? {};
  const { feedId, activityId } = readPostParams(params);
  switch (name) {
    case 'FullScreenActivityInput':
      return newPostIn(feedId);
    case 'ReactionList':
      return commentOn(activityId);
    case 'ShareToCommunity':
      return questionFrom(readDraft(params));
    default:
      return undefined;
  }
}
