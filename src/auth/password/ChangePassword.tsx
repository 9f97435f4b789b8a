import { useNavigation } from '@react-navigation/native';
import { Formik, useFormikContext } from 'formik';
import { useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import { keepCredentials } from '#/auth/biometrics/credentials';
import { apiClient } from '#/base/api/apiClient';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { useAppErrorMessage } from '#/design/feedback/appErrorMessage';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { PasswordFormikTextInput } from '#/design/forms/PasswordFormikTextInput';
import { changePasswordValidationSchema } from '#/design/forms/validationSchemas';
import { FixedFooter } from '#/design/page/FixedFooter';
import { PageHeader } from '#/design/page/PageHeader';
import { useUserProfile } from '#/user/useUserProfile';

import { SuccessModal, useSuccessModal } from './SuccessModal';

interface PasswordForm {
  newPassword: string;
  confirmNewPassword: string;
}

const ERROR_DURATION_MS = 5000;
const ANALYTICS = {
  featureName: 'Profile',
  componentName: 'ChangePassword',
  trackVisibility: true,
  trackPageBackClickEvent: true,
};

/** Lets a signed-in person set a new password. */
export function ChangePassword() {
  const { email } = useUserProfile();
  const { goBack } = useNavigation();
  const setErrorMessage = useAppErrorMessage();
  const { successMessage, setSuccessMessage } = useSuccessModal();
  const change = useSyncMutation((newPassword: string) => changePassword(email, newPassword), {
    onSuccess: () => setSuccessMessage('You have successfully changed your password.'),
    onError(error) {
      trackError(error);
      setErrorMessage('An unknown error occurred.');
    },
  });

  return (
    <Formik<PasswordForm>
      initialValues={{ newPassword: '', confirmNewPassword: '' }}
      validationSchema={changePasswordValidationSchema}
      onSubmit={async ({ newPassword }) => change.mutate(newPassword)}
    >
      <>
        <SuccessModal message={successMessage} setSuccessMessage={setSuccessMessage} onPress={goBack} />
        <ChangePasswordPage isChanging={change.isPending} />
      </>
    </Formik>
  );
}

async function changePassword(email: string | undefined, password: string): Promise<void> {
  if (!email) throw new Error('Email became unavailable during password reset');
  await apiClient.post('/auth/update-password', { password });
  await keepCredentials(email, password);
  logEvent('user-changePasswordSuccess');
}

function ChangePasswordPage({ isChanging }: { isChanging: boolean }) {
  const { errors, isSubmitting, submitForm } = useFormikContext<PasswordForm>();
  const [error, setError] = useState<string | null>(null);
  const errorModal = useErrorModal();
  const confirmationInput = useRef<TextInputHandle>(null);

  function submitOrShowError() {
    const message = errors.newPassword ?? errors.confirmNewPassword;
    setError(message ?? null);
    if (!message) void submitForm();
  }

  function pressSubmit() {
    logAnalyticsInfoEvent(ANALYTICS, 'Click', { button_name: 'submit', test_id: 'SubmitButton' });
    submitOrShowError();
  }

  return (
    <FormStandardPageWrapper
      testID="ChangePassword"
      standardBackBehavior
      analyticsInfo={ANALYTICS}
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            buttonText: 'Submit',
            testID: 'SubmitButton',
            disabled: isSubmitting || isChanging,
            onPress: pressSubmit,
          }}
          errorProps={{ error, setError, duration: ERROR_DURATION_MS }}
        />
      }
    >
      <ErrorModal {...errorModal} />
      <PageHeader title="Change password" />
      <PasswordFormikTextInput
        label="Password (required)"
        placeholder="Enter new password"
        formKey="newPassword"
        testID="NewPasswordInput"
        nextInputRef={confirmationInput}
        isNewPassword
        autoComplete="off"
        showPasswordRules
      />
      <PasswordFormikTextInput
        label="Confirm New Password (required)"
        formKey="confirmNewPassword"
        testID="ConfirmNewPasswordInput"
        inputRef={confirmationInput}
        onDone={submitOrShowError}
        isNewPassword
        autoComplete="off"
      />
    </FormStandardPageWrapper>
  );
}
