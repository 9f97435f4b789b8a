/*
 * Asks for the role of the person through OptionQuestion, which does the saving and the moving on
 * with the handlers given here. The route parameter isOnboarding decides what a tap does: during
 * onboarding the role is written to the pre-registration cache and PatientStatus is pushed,
 * otherwise nothing is stored and the app is reset to home.
 */
import { StackActions } from '@react-navigation/native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import type { UserRole } from '#/user/userProfile';

import { OptionQuestion, type Option } from './OptionQuestion';

/**
 * The value is what gets stored and what is logged as button_name, so changing one affects stored
 * answers and analytics alike.
 */
const ROLES: Option<UserRole>[] = [
  { value: 'patient', label: "I'm a patient", subtitle: 'I have cancer or I’m waiting to find out if I do' },
  { value: 'caregiver', label: "I'm a caregiver", subtitle: 'I’m helping a loved one who has or may have cancer' },
  { value: 'medical-professional', label: "I'm a medical professional", subtitle: 'I work with oncology patients' },
  {
    value: 'just-exploring',
    label: "I'm just exploring",
    subtitle: 'I’m here to learn about cancer and see what the app offers',
  },
];

/** Who the person is: the first question to everybody. */
export function UserRoleInfo() {
  const { params } = useAppRoute<{ isOnboarding: boolean; forceUserForward: boolean }>();
  const isOnboarding = Boolean(params.isOnboarding);
  const answers = new PreRegistrationMmkvCache();
  useAnalyticsViewEvent('UserRoleInfo--View', { onboarding: isOnboarding });

  // Outside onboarding handleSaveValue resolves to false without writing, and OptionQuestion still
  // goes on. Back behaviour is switched off when forceUserForward is set.
  return (
    <OptionQuestion
      testID="UserRoleInfo"
      title="Tell us a little about yourself"
      options={ROLES}
      storedValue={answers.getUserRole()}
      isOnboarding={isOnboarding}
      standardBackBehavior={!params.forceUserForward}
      logClick={(role) => logAnalyticsEvent('UserRoleInfo--Click', { onboarding: isOnboarding, button_name: role })}
      handleSaveValue={async (role) => isOnboarding && answers.setPreRegistrationValue('userRole', role)}
      handlePostNavigation={() =>
        isOnboarding
          ? navigationService.dispatchWithAction(StackActions.push('PatientStatus', { isOnboarding }))
          : navigationService.resetToHome()
      }
    />
  );
}
