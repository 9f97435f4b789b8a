import { CommonActions } from '@react-navigation/native';
import { Formik, useFormikContext } from 'formik';
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent } from '#/analytics/events';
import { TermsOfServiceCheckbox } from '#/auth/entry/consent';
import type { InterfaceType } from '#/auth/entry/interfaceType';
import { isApiResponseError } from '#/base/api/apiErrors';
import { useLastRememberedEmail } from '#/base/session/lastRememberedEmail';
import { updatePendingRegistrationMethod } from '#/base/session/pendingMethods';
import { useAppErrorMessage } from '#/design/feedback/appErrorMessage';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { EmailFormikTextInput } from '#/design/forms/EmailFormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { emailCodeRegistrationSchema, emailCodeSchema } from '#/design/forms/validationSchemas';
import { FixedFooter } from '#/design/page/FixedFooter';
import { PageHeader } from '#/design/page/PageHeader';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useEmailCodeAuthentication } from './useEmailCodeAuthentication';

interface CodeRequestForm {
  email: string;
  termsOfService: boolean;
}

const ERROR_DURATION_MS = 5000;

const MODES = {
  registration: {
    title: 'Create Account',
    schema: emailCodeRegistrationSchema,
    failure: 'Something went wrong while creating your account. Please try again.',
  },
  'sign-in': {
    title: 'Sign in with code',
    schema: emailCodeSchema,
    failure: 'Something went wrong while logging in. Please try again.',
  },
};

type Mode = keyof typeof MODES;

const analyticsOf = (mode: Mode) => ({
  featureName: 'Authentication',
  componentName: 'EmailCodeAuth',
  eventData: { interface_type: mode },
  trackVisibility: true,
  trackPageBackClickEvent: true,
});

/** Asks for the address that a one-time code is sent to. */
export function EmailCodeAuthentication() {
  const { interfaceType = 'registration' } = useAppRoute<{ interfaceType?: InterfaceType }>().params;
  const mode = interfaceType === 'registration' ? 'registration' : 'sign-in';
  const lastRememberedEmail = useLastRememberedEmail();
  const { requestCode, isRequesting } = useCodeRequest(mode);

  async function submit({ email }: CodeRequestForm) {
    logAnalyticsInfoEvent(analyticsOf(mode), 'Click', { button_name: 'continue' });
    updatePendingRegistrationMethod('magicAuth');
    requestCode(email);
  }

  return (
    <Formik<CodeRequestForm>
      initialValues={{ email: lastRememberedEmail ?? '', termsOfService: false }}
      validationSchema={MODES[mode].schema}
      validateOnMount
      onSubmit={submit}
    >
      <CodeRequestPage mode={mode} isRequesting={isRequesting} />
    </Formik>
  );
}

function useCodeRequest(mode: Mode) {
  const setErrorMessage = useAppErrorMessage();
  const { mutate: requestCode, isLoading: isRequesting } = useEmailCodeAuthentication({
    onSuccess: (_answer, email) =>
      navigationService.navigateWithAction(CommonActions.navigate('EmailCodeInputPage', { email })),
    onError(error) {
      updatePendingRegistrationMethod(null);
      if (!isApiResponseError(error)) return setErrorMessage(MODES[mode].failure);
      const { code, message, loginType } = error.response.data;
      if (code === 'magicAuth.accountType.invalid') {
        navigationService.navigateWithAction(CommonActions.navigate('LoginRedirectInterstitial', { socialLoginType: loginType }));
        return;
      }
      logAnalyticsInfoEvent(analyticsOf(mode), 'Error', { exception: message, internal_error: code });
      trackError(error);
      setErrorMessage(MODES[mode].failure);
    },
  });
  return { requestCode, isRequesting };
}

function CodeRequestPage({ mode, isRequesting }: { mode: Mode; isRequesting: boolean }) {
  const { values, errors, isSubmitting, submitForm, setFieldValue } = useFormikContext<CodeRequestForm>();
  const [error, setError] = useState<string | null>(null);
  const errorModal = useErrorModal();
  const isBusy = isSubmitting || isRequesting;
  const analytics = analyticsOf(mode);

  function showMoreOptions() {
    logAnalyticsInfoEvent(analytics, 'Click', { button_name: 'more_options' });
    navigationService.navigateWithAction(CommonActions.goBack());
  }

  return (
    <FormStandardPageWrapper
      testID="EmailCodeAuthenticationScreen"
      standardBackBehavior
      analyticsInfo={analytics}
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            buttonText: 'Continue',
            testID: 'EmailCodeAuthenticationButton',
            disabled: isBusy,
            onPress: () => (errors.termsOfService ? setError(errors.termsOfService) : void submitForm()),
          }}
          secondaryButtonProps={{
            styleVariant: 'text',
            buttonText: 'More sign-in options',
            testID: 'EmailCodeMoreOptionsButton',
            disabled: isBusy,
            onPress: showMoreOptions,
          }}
          errorProps={{ error, setError, duration: ERROR_DURATION_MS }}
        />
      }
    >
      <ErrorModal {...errorModal} />
      <PageHeader
        title={MODES[mode].title}
        subtitle="Enter your email address and we will send you a one-time code."
      />
      <EmailFormikTextInput autoFocus disabled={isBusy} />
      {mode === 'registration' ? (
        <TermsOfServiceCheckbox
          accepted={values.termsOfService}
          setAccepted={(accepted) => void setFieldValue('termsOfService', accepted)}
        />
      ) : null}
    </FormStandardPageWrapper>
  );
}
