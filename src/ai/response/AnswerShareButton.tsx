/*
 * Shows a button that runs the configured actions with the answer's data added to them. A press
 * logs the click, blocks the button for a short while and passes the completed actions to the
 * executor. The timer reference is what holds back a second press, while the state only changes
 * how the button is drawn.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { ensureArray, isRecord } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

import type { ShareButtonConfig } from '../agentProperties';
import {
  isCareTeamResponseData,
  isCommunityResponseData,
  type HelpMeAskResponse,
  type SingleAgentResponse,
} from '../answers';

/** What a press opens takes a moment to appear. */
const PAUSE_MS = 1000;

interface Props {
  answer: SingleAgentResponse | HelpMeAskResponse;
  config: ShareButtonConfig;
  eventData: EventData;
  additionalEventData: EventData;
}

/** Hands a draft on, in the way that the server has chosen for it. */
export function AnswerShareButton({ answer, config, eventData, additionalEventData }: Props) {
  const [isDisabled, setIsDisabled] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, the timer could still fire and set state after the button has gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  function share() {
    // Two presses can come before the button has been drawn again.
    if (timer.current !== undefined) return;
    logAnalyticsEvent('Click', { ...eventData, button_name: config.label, ...additionalEventData });
    setIsDisabled(true);
    // The reference is set in the same call as the press, so the next press sees it at once. It
    // has to be emptied when the time is up, or the button would look enabled and do nothing.
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setIsDisabled(false);
    }, PAUSE_MS);
    // The configuration may hold one action or a list; both are handled as a list. The result
    // isn't waited for, so the pause ends by the clock and not with the actions.
    void executeAction(ensureArray(config.onPress).map((action) => withFields(action, sharedFields(answer))));
  }

  return (
    <PrimaryButton
      buttonColor={COLORS.ZRV_DARK_BLUE}
      icon={() => <IconByKey iconKey="share-outline" size={20} color={COLORS.WHITE} />}
      labelStyle={styles.label}
      disabled={isDisabled}
      onPress={share}
      testID="AiResponseShareButton"
    >
      {config.label}
    </PrimaryButton>
  );
}

/**
 * The response ID is there for each kind of answer. A type check that fails spreads false, which
 * adds no key at all.
 */
function sharedFields({ response, responseId }: Props['answer']): Record<string, unknown> {
  return {
    responseId,
    ...(isCareTeamResponseData(response) && { emailOptions: response.email }),
    ...(isCommunityResponseData(response) && { communityActivity: response.post }),
  };
}

/** A page gets them as parameters, everything else in its payload. */
function withFields(action: unknown, fields: Record<string, unknown>): unknown {
  if (!isRecord(action)) return action;
  const payload = isRecord(action.payload) ? action.payload : {};
  // The fields are spread last and win over configured keys of the same name. The action is
  // copied, so the configuration stays as it was for the next press.
  if (action.type !== 'navigate') return { ...action, payload: { ...payload, ...fields } };
  // A navigate action with params { a: 1 } ends up with { a: 1, responseId } one level deeper,
  // inside payload.params, and the rest of its payload is kept.
  const params = isRecord(payload.params) ? payload.params : {};
  return { ...action, payload: { ...payload, params: { ...params, ...fields } } };
}

const styles = StyleSheet.create({ label: { marginHorizontal: 12 } });
