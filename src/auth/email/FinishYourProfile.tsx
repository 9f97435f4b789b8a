import { Formik, useFormikContext } from 'formik';
import { useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { confirmProviderName, updateUserAttributes } from '#/auth/identity/cognito';
import { useAppErrorMessage } from '#/design/feedback/appErrorMessage';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { BirthDateFormikPicker } from '#/design/forms/BirthDateFormikPicker';
import { EmailFormikTextInput } from '#/design/forms/EmailFormikTextInput';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { NameFormikTextInput } from '#/design/forms/NameFormikTextInput';
import { finalizeProfileSchema } from '#/design/forms/validationSchemas';
import { FixedFooter } from '#/design/page/FixedFooter';
import { PageHeader } from '#/design/page/PageHeader';
import { useCognitoUser } from '#/user/useCognitoUser';
import { userDataService } from '#/user/userDataService';
import { useUserProfileQuery, useUserUpdate } from '#/user/useUserProfile';

import { cleanEmail, splitName } from './formValues';
import { useFirstFocus } from './useFirstFocus';

interface ProfileForm {
  email: string;
  name: string;
  birthDate: string;
}

/** Asks a signed-in person for what their account still lacks. */
export function FinishYourProfile() {
  const { data: profile } = useUserProfileQuery();
  const authType = confirmProviderName(profile?.identityProvider);
  const initialValues = useKnownValues();
  const finalizeProfile = useProfileCompletion(authType);

  async function submit(form: ProfileForm) {
    Keyboard.dismiss();
    await setAppLoadingAsync(true);
    await finalizeProfile(form);
    await setAppLoadingAsync(false);
  }

  return (
    <Formik<ProfileForm>
      initialValues={initialValues}
      validationSchema={finalizeProfileSchema}
      validateOnMount
      enableReinitialize
      onSubmit={submit}
    >
      <ProfilePage authType={authType} />
    </Formik>
  );
}

/** What the identity service knows comes before what the backend knows. */
function useKnownValues(): ProfileForm {
  const attributes = useCognitoUser()?.attributes;
  const { data: profile } = useUserProfileQuery();
  const firstName = attributes?.given_name ?? profile?.firstName ?? '';
  const lastName = attributes?.family_name ?? profile?.lastName ?? '';
  return {
    email: (attributes?.email ?? profile?.email ?? '').trim(),
    name: `${firstName} ${lastName}`.trim(),
    birthDate: attributes?.birthdate ?? profile?.birthDate ?? '',
  };
}

function useProfileCompletion(authType: string | null) {
  const { refetch: refetchProfile } = useUserProfileQuery();
  const { mutateAsync: updateUser } = useUserUpdate();
  const setErrorMessage = useAppErrorMessage();

  return async function finalizeProfile({ email, name, birthDate }: ProfileForm): Promise<void> {
    const { firstName, lastName } = splitName(name);
    const changes = { email: email.trim(), first_name: firstName, last_name: lastName, birth_date: birthDate };
    const hasBackendProfile = authType === 'email' && !!(await refetchProfile()).data?.id;
    if (hasBackendProfile) {
      // A failed update has been reported by the update itself.
      const isUpdated = await updateUser(changes).then(() => true, () => false);
      if (isUpdated) await appLifecycleService.reloadUserAndNavigateFromFinishYourProfile();
      else setErrorMessage('An unknown error occured.');
      return;
    }
    try {
      if (!(await userDataService.getCognitoUser(true))) throw new Error('Cognito user not found during social registration.');
      await updateUserAttributes({
        email: cleanEmail(email),
        given_name: firstName,
        family_name: lastName,
        birthdate: birthDate,
      });
      await updateUser({ ...changes, has_full_birthday: true });
      await appLifecycleService.reloadUserAndNavigateFromFinishYourProfile();
    } catch (error) {
      trackError(error);
      setErrorMessage('An unknown error occured.');
      logEvent('error-RegistrationSocialError', { error: String(error) });
      logAnalyticsEvent('Registration-CreateAccount-Error', { auth_type: authType, internal_error: String(error) });
    }
  };
}

function ProfilePage({ authType }: { authType: string | null }) {
  const { initialValues, isSubmitting, submitForm } = useFormikContext<ProfileForm>();
  const errorModal = useErrorModal();
  const nameInput = useRef<TextInputHandle>(null);
  const analytics = {
    featureName: 'Registration',
    componentName: 'FinishProfile',
    trackVisibility: true,
    eventData: { auth_type: authType },
  };
  useEffect(() => void setAppLoadingAsync(false), []);
  useFirstFocus(() => logEvent('user-viewPrivacy'));

  function proceed() {
    logAnalyticsInfoEvent(analytics, 'Click', { button_name: 'continue' });
    void submitForm();
  }

  return (
    <FormStandardPageWrapper
      testID="FinishYourProfilePage"
      disableAndroidBackButton
      enableHeaderPadding
      analyticsInfo={analytics}
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            buttonText: 'Continue',
            testID: 'FinishYourProfileButton',
            disabled: isSubmitting,
            onPress: proceed,
          }}
        />
      }
    >
      <ErrorModal {...errorModal} />
      <PageHeader title="Setup Your Account" subtitle="This information has an impact on your treatment plan" />
      {initialValues.email ? null : <EmailFormikTextInput nextInputRef={nameInput} />}
      {initialValues.name ? null : <NameFormikTextInput inputRef={nameInput} />}
      {initialValues.birthDate ? null : <BirthDateFormikPicker label="Date of birth" />}
    </FormStandardPageWrapper>
  );
}
