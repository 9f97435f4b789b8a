import { StackActions, useNavigation } from '@react-navigation/native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { invalidateQueries, refetchQueries } from '#/base/queries/queryClient';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { runKnownAction } from '#/content/elements/runAction';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { userDataService } from '#/user/userDataService';
import type { PatientStatus } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { OptionQuestion, type Option } from './OptionQuestion';
import { useClinicalDetailsStep } from './useClinicalDetailsStep';

const STATUSES: Option<PatientStatus>[] = [
  {
    value: 'waiting-for-diagnosis',
    label: 'Waiting for diagnosis',
    subtitle: 'Test results are pending',
    testID: 'WaitingForDiagnosisOptionButton',
  },
  {
    value: 'just-diagnosed',
    label: 'Just diagnosed',
    subtitle: 'Not yet in treatment',
    testID: 'JustDiagnosedOptionButton',
  },
  {
    value: 'in-treatment',
    label: 'In treatment',
    subtitle: 'Receiving treatment now',
    testID: 'InTreatmentOptionButton',
  },
  {
    value: 'in-remission',
    label: 'No evidence of disease',
    subtitle: 'Recovering from cancer or have no evidence of disease',
    testID: 'InRemissionOptionButton',
  },
];

const WORDINGS = {
  profile: {
    title: 'What best describes your current situation?',
    subtitle:
      'You can update this anytime. It helps us give you the right tools and support for where you are now.',
  },
  journey: {
    title: 'Where are you right now in your care?',
    subtitle: 'We adjust your experience to better support you at this stage of your care.',
  },
};

interface Params {
  isOnboarding: boolean;
  isLongitudinalJourney: boolean;
  /** Opened by staff to see the app as somebody else would. */
  accessedFromDrawer: boolean;
}

/** Where the person, or the one they care for, stands: routes "PatientStatus" and "BestDescribesYou". */
export function BestDescribesYou() {
  const { params } = useAppRoute<Params>();
  const isOnboarding = Boolean(params.isOnboarding);
  const isLongitudinalJourney = Boolean(params.isLongitudinalJourney);
  const eventData = { onboarding: isOnboarding, isLongitudinalJourney };
  const { goBack } = useNavigation();
  const { id, patient_status } = useUserProfile();
  const saveJourneyStep = useClinicalDetailsStep('patientStatusQuestion');
  const answers = new PreRegistrationMmkvCache();
  useAnalyticsViewEvent('PatientStatus--View', eventData);

  const logClick = (button_name: string) => logAnalyticsEvent('PatientStatus--Click', { button_name, ...eventData });

  async function handleSaveValue(status: PatientStatus) {
    if (isOnboarding) {
      if (status === 'waiting-for-diagnosis') answers.forgetCaregiverAnswer();
      await answers.setPreRegistrationValue('patientStatus', status);
    } else if (isLongitudinalJourney) {
      return saveJourneyStep(status);
    } else {
      // Nothing would be saved, and nobody would hear of it.
      if (!id) throw new Error('There is no profile to save the status to');
      await userDataService.setPatientStatus(status, id);
    }
    if (params.accessedFromDrawer) await refreshAfterSave(reloadContent());
    return undefined;
  }

  function handlePostNavigation(nextJourneyAction: DataDrivenAction | undefined) {
    if (isOnboarding) return navigationService.dispatchWithAction(StackActions.push('CancerSelection', { isOnboarding }));
    return isLongitudinalJourney ? runKnownAction(nextJourneyAction) : navigationService.resetToHome();
  }

  return (
    <OptionQuestion
      testID="BestDescribesYou"
      {...WORDINGS[isLongitudinalJourney ? 'journey' : 'profile']}
      options={STATUSES}
      storedValue={isOnboarding ? answers.getPatientStatus() : patient_status}
      isOnboarding={isOnboarding}
      onBack={() => {
        logClick('Back');
        goBack();
      }}
      logClick={logClick}
      handleSaveValue={handleSaveValue}
      handlePostNavigation={(_status, nextJourneyAction) => handlePostNavigation(nextJourneyAction)}
    />
  );
}

function reloadContent(): Promise<unknown>[] {
  return [reloadAppActionsAsync(), invalidateQueries(['feeds']), refetchQueries(['home']), refetchQueries(['resources'])];
}
