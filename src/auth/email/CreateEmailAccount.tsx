import { Formik, useFormikContext } from 'formik';
import { useRef, useState } from 'react';
import { Keyboard, type LayoutRectangle, type ScrollView } from 'react-native';

import { logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import { timerAsync } from '#/analytics/performance';
import { PrivacyPolicyDescription, SponsoredContentCheckbox, TermsOfServiceCheckbox } from '#/auth/entry/consent';
import { useAppErrorMessage } from '#/design/feedback/appErrorMessage';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { BirthDateFormikPicker } from '#/design/forms/BirthDateFormikPicker';
import { EmailFormikTextInput } from '#/design/forms/EmailFormikTextInput';
import { focusErrorOrSubmit } from '#/design/forms/focusError';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { NameFormikTextInput } from '#/design/forms/NameFormikTextInput';
import { PasswordFormikTextInput } from '#/design/forms/PasswordFormikTextInput';
import { createAccountSchema } from '#/design/forms/validationSchemas';
import { FixedFooter } from '#/design/page/FixedFooter';
import { PageHeader } from '#/design/page/PageHeader';
import { enablePreFilledFormValues } from '#/internal/buildSwitches';
import { buildSettings } from '#/platform/buildSettings';

import { cleanEmail } from './formValues';
import { useEmailRegistration } from './useEmailRegistration';
import { useFirstFocus } from './useFirstFocus';

interface RegistrationForm {
  name: string;
  email: string;
  password: string;
  birthDate: string;
  termsOfServiceAgree: boolean;
  sponsoredContentAgree: boolean;
}

const FIELD_ORDER = ['name', 'email', 'password', 'birthDate', 'termsOfServiceAgree', 'sponsoredContentAgree'];
const ERROR_DURATION_MS = 5000;
const TOP: LayoutRectangle = { x: 0, y: 0, width: 0, height: 0 };
const ANALYTICS = {
  featureName: 'Registration',
  componentName: 'EmailAccount',
  trackVisibility: true,
  trackPageBackClickEvent: true,
};

/** An empty form; test builds fill in what is the same each time. */
export function getInitialValues(): RegistrationForm {
  const form = { name: '', email: '', password: '', birthDate: '', termsOfServiceAgree: false, sponsoredContentAgree: false };
  if (!enablePreFilledFormValues) return form;
  const { RN_RELEASE_TYPE: release, RN_TEST_EMAIL_DOMAIN: domain, RN_TEST_PASSWORD: password } = buildSettings;
  const distinction = Math.random().toString(36).slice(2, 7);
  return {
    ...form,
    name: `${release.charAt(0).toUpperCase()}${release.slice(1)} Testing`,
    email: `${release}-${distinction}@${domain}`,
    password,
  };
}

/** Registers a new person with e-mail and password. */
export function CreateEmailAccount() {
  const setErrorMessage = useAppErrorMessage();
  const registerUserInternal = useEmailRegistration(setErrorMessage);
  const [initialValues] = useState(getInitialValues);

  async function submit({ name, email, password, birthDate }: RegistrationForm) {
    Keyboard.dismiss();
    await timerAsync('mobile.user_registration', () =>
      registerUserInternal(name.trim(), cleanEmail(email), password, birthDate),
    );
  }

  return (
    <Formik<RegistrationForm> initialValues={initialValues} validationSchema={createAccountSchema} onSubmit={submit}>
      <RegistrationPage />
    </Formik>
  );
}

function RegistrationPage() {
  const form = useFormikContext<RegistrationForm>();
  const [error, setError] = useState<string | null>(null);
  const errorModal = useErrorModal();
  useFirstFocus(() => logEvent('user-viewPrivacy'));

  const page = useRef<ScrollView>(null);
  const name = useRef<TextInputHandle>(null);
  const email = useRef<TextInputHandle>(null);
  const password = useRef<TextInputHandle>(null);
  const layouts = useRef({ birthDate: TOP, termsOfServiceAgree: TOP, sponsoredContentAgree: TOP });
  function keepLayout(field: keyof typeof layouts.current, layout: LayoutRectangle) {
    layouts.current[field] = layout;
  }
  const agreement = (field: 'termsOfServiceAgree' | 'sponsoredContentAgree') => ({
    accepted: form.values[field],
    setAccepted: (accepted: boolean) => void form.setFieldValue(field, accepted),
  });

  function register() {
    logAnalyticsInfoEvent(ANALYTICS, 'Click', { button_name: 'register', test_id: 'RegisterButton' });
    const inputs = { name, email, password };
    focusErrorOrSubmit(form, FIELD_ORDER, inputs, layouts.current, page, (message) => setError(String(message)));
  }

  return (
    <FormStandardPageWrapper
      testID="CreateEmailAccountPage"
      innerRef={page}
      standardBackBehavior
      analyticsInfo={ANALYTICS}
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            buttonText: 'Register',
            testID: 'RegisterButton',
            enableHaptic: true,
            disabled: form.isSubmitting,
            onPress: register,
          }}
          errorProps={{ error, setError, duration: ERROR_DURATION_MS }}
        />
      }
    >
      <ErrorModal {...errorModal} />
      <PageHeader title="Create account" titleTestID="CreateEmailAccountPageTitleText" />
      <NameFormikTextInput label="Name (required)" inputRef={name} nextInputRef={email} />
      <EmailFormikTextInput label="Email (required)" inputRef={email} nextInputRef={password} />
      <PasswordFormikTextInput label="Password (required)" inputRef={password} isNewPassword showPasswordRules />
      <BirthDateFormikPicker
        label="Date of birth (required)"
        infoHelperText="This information has an impact on your treatment plan"
        setFieldCoords={(layout) => keepLayout('birthDate', layout)}
      />
      <PrivacyPolicyDescription />
      <TermsOfServiceCheckbox
        {...agreement('termsOfServiceAgree')}
        setFieldCoords={(layout) => keepLayout('termsOfServiceAgree', layout)}
      />
      <SponsoredContentCheckbox
        {...agreement('sponsoredContentAgree')}
        setFieldCoords={(layout) => keepLayout('sponsoredContentAgree', layout)}
      />
    </FormStandardPageWrapper>
  );
}
