import { CommonActions, useNavigation, type NavigationAction } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { CancelButton } from '#/design/buttons/CancelButton';
import type { ToastRequest } from '#/design/toast/toastService';
import { resetToBottomTabScreenAction } from '#/navigation/nestedNavigation';

import { isDiagnosisEvent, type TimelineEvent } from './timelineEvent';

/*
 * What frames the update of clinical details from the timeline: people change their cancer type or their answers, and
 * the server adds a new diagnosis event.
 */

/** The page that an update begins on. */
const START_PAGE = 'TimelineEventDetailPage';

interface CancelProps {
  testID?: string;
  onPress?: () => void;
  /** Where there is something to lose: leaves only when the person wants that. */
  confirmThen?: (leave: () => void) => void;
}

/** Leaves the update, however many of its screens are open. */
export function TimelineUpdateCancelButton({
  testID = 'CancelButton',
  onPress,
  confirmThen = (leave) => leave(),
}: CancelProps) {
  const navigation = useNavigation();

  function cancel() {
    onPress?.();
    const state = navigation.getState();
    const start = state?.routes.findIndex(({ name }) => name === START_PAGE) ?? -1;
    if (!state || start < 0) navigation.goBack();
    else if (start < state.routes.length - 1) {
      navigation.dispatch(CommonActions.reset({ ...state, index: start, routes: state.routes.slice(0, start + 1) }));
    }
  }

  return <CancelButton testID={testID} onPress={() => confirmThen(cancel)} />;
}

/** Says that an update is done. `onPress` belongs to its "View". */
export function diagnosisAddedToast(onPress: () => void): ToastRequest {
  return {
    message: 'Clinical details updated. A new diagnosis event was added to your timeline.',
    action: { label: 'View', onPress },
  };
}

/** Ends an update on the list of clinical details, with that toast. */
export function getTimelineEditClinicalDetailsWithDiagnosisToastAction(onPress: () => void): NavigationAction {
  // The time makes these parameters new: a list that is open already shows the toast again.
  return CommonActions.navigate('TimelineEditClinicalDetails', { toast: diagnosisAddedToast(onPress), toastTimestamp: Date.now() });
}

export function getViewDiagnosisEventAction(diagnosisEvent?: TimelineEvent | null): NavigationAction {
  if (isDiagnosisEvent(diagnosisEvent)) {
    return resetToBottomTabScreenAction({
      bottomTab: 'TreatmentTopNavigator',
      screenName: 'YourTreatmentPath',
      additionalScreens: { name: START_PAGE, params: { eventId: diagnosisEvent.id } },
    });
  }
  trackError(
    'A valid diagnosis event was not provided when attempting to navigate to its detail view. Defaulting to Treatment Path.',
    { diagnosisEvent },
  );
  return CommonActions.navigate('YourTreatmentPath');
}
