import { trackError } from '#/analytics/errors';
import { identityGuard } from '#/base/api/identityEpoch';
import { SECOND_MILLIS } from '#/base/time';
import { useToast } from '#/design/toast/toastContext';
import { navigationService } from '#/navigation/navigationService';

import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useMessageInput, useMessageInputText } from '../messageInput';
import { sending } from './sending';

interface Contribution<Sent> {
  /** What the person wrote. */
  message: string;
  /** Shows it too. */
  send: () => Promise<Sent>;
  failureMessage: string;
  /** Goes back from the full-screen composer, if that is still on top. */
  closesComposer?: boolean;
  onDone?: (sent: Sent) => void;
}

const TIME_TO_RETRY = 12 * SECOND_MILLIS;

/**
 * Gives what sends or changes a post or a comment, one at a time: further taps do nothing meanwhile. A failure is told, and
 * leaves the text where it is.
 */
export function useContribution() {
  const { displayToast } = useToast();
  const { draft, resetInput } = useMessageInputText();
  const { setMessageInputVisible } = useMessageInput();
  const { setConfirmProfileModalVisible } = useConfirmProfileModalContext();

  return async function contribute<Sent>(contribution: Contribution<Sent>): Promise<void> {
    if (sending.get()) return;
    const { message, closesComposer = false } = contribution;
    const isSamePerson = identityGuard();
    const page = keyOfTopRoute();
    const composer = closesComposer ? keyOfComposer() : undefined;

    function finish(sent: Sent) {
      if (!isSamePerson()) return;
      setConfirmProfileModalVisible(false);
      setMessageInputVisible(false);
      if (composer && keyOfTopRoute() === composer) navigationService.navigationRef.goBack();
      // Another composer may have been opened since, with a text of its own.
      if (draft.get().text === message) resetInput();
      contribution.onDone?.(sent);
    }

    function fail(error: unknown) {
      trackError(error, undefined, { reportToAmplitude: false });
      if (!isSamePerson()) return;
      // Whoever has left the page meanwhile finds the text nowhere else.
      const isOnScreen = draft.get().text === message || rootRoutes().some(({ key }) => key === page);
      const retry = { label: 'Try again', onPress: () => void contribute(contribution) };
      const offer = isOnScreen ? {} : { action: retry, duration: TIME_TO_RETRY };
      displayToast({ message: contribution.failureMessage, ...offer });
    }

    const contributed = {};
    sending.set(contributed);
    await contribution.send().then(finish, fail).catch(trackError);
    if (sending.get() === contributed) sending.set(undefined);
  };
}

function rootRoutes() {
  const { navigationRef } = navigationService;
  return (navigationRef.isReady() && navigationRef.getRootState()?.routes) || [];
}

const keyOfTopRoute = () => rootRoutes().at(-1)?.key;

const keyOfComposer = () => rootRoutes().filter(({ name }) => name === 'FullScreenActivityInput').at(-1)?.key;
