import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { usePageSave } from '#/design/page/usePageSave';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneyVisitStepOrSection } from '#/journeys/longitudinal/useLongitudinalJourney';
import { recordActionableEvent } from '#/navigation/actions/actionableEvents';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppActionsQuery } from '#/navigation/appActions';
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
  const { refetch: refetchAppActions } = useAppActionsQuery();
  const visitStep = useVisitGenomicStep();
  const { isSaving: isSending, saveAndGoOn: sendAndConfirm } = usePageSave((error) => {
    trackError(error);
    showAlert({ title: 'Error', message: 'For some reason, we could not send your request. Please try again.' });
  });
  const { saveAndGoOn: leave } = usePageSave(trackError);

  return {
    isSending,
    isConfirming,

    send(eventName: string, eventData: Record<string, unknown>, analyticsData?: Record<string, unknown>) {
      void sendAndConfirm(
        async () => {
          logEvent(`user-${eventName}`, analyticsData);
          await recordActionableEvent(eventName, eventData, true);
          await refreshAfterSave([refetchAppActions()]);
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
