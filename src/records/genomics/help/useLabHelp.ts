import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { logEvent } from '#/analytics/events';
import { readBehind } from '#/base/queries/showChange';
import { usePageSave } from '#/design/page/usePageSave';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneyVisitStepOrSection } from '#/journeys/longitudinal/useLongitudinalJourney';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { showAlert } from '#/platform/alerts';

const SECTION = 'clinicalDetails';

interface Options {
  isLongitudinalJourney?: boolean;
  /** How many pages the request has taken up. */
  pages?: number;
}

/** Tells the journey that the person is done with their lab. */
export function useVisitGenomicStep() {
  return useLongitudinalJourneyVisitStepOrSection('genomicTestingFlow', SECTION).mutateAsync;
}

/** A request that our people answer by e-mail, and the confirmation of it. */
export function useLabHelp({ isLongitudinalJourney = false, pages = 1 }: Options) {
  const [isConfirming, setIsConfirming] = useState(false);
  const { dispatch } = useNavigation();
  const visitStep = useVisitGenomicStep();
  const { isSaving: isSending, saveAndGoOn: sendAndConfirm } = usePageSave({
    showFailure: () =>
      showAlert({ title: 'Error', message: 'For some reason, we could not send your request. Please try again.' }),
    failure: 'Your request could not be sent.',
  });
  const { saveAndGoOn: leave } = usePageSave();

  return {
    isSending,
    isConfirming,

    send(eventName: string, eventData: Record<string, unknown>, analyticsData?: Record<string, unknown>) {
      void sendAndConfirm(
        async () => {
          logEvent(`user-${eventName}`, analyticsData);
          await recordActionableEvent(eventName, eventData, true);
          readBehind(['appActions']);
        },
        () => setIsConfirming(true),
      );
    },

    closeConfirmation() {
      setIsConfirming(false);
      void leave(
        async () => (isLongitudinalJourney ? visitStep() : undefined),
        (answer) => {
          const next = isLongitudinalJourney ? getNextActionInSequence(answer?.result?.value, SECTION) : undefined;
          if (isDataDrivenAction(next)) return executeAction(next);
          dispatch(StackActions.pop(pages));
        },
      );
    },
  };
}
