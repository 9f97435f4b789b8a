import { TextInputIcon } from '../kitForms';
import { useAppTheme } from '../theme';
import { useToggle } from '../useToggle';
import { FormikTextInput, type FormikTextInputProps } from './FormikTextInput';
import { PasswordRules } from './PasswordRules';
import { useFormField } from './useFormField';

interface Props extends Partial<FormikTextInputProps> {
  /** Lets the phone suggest a password instead of filling in the stored one. */
  isNewPassword?: boolean;
  /** Shows the live list of rules instead of the error text. */
  showPasswordRules?: boolean;
  /** While the field is empty, a biometric icon stands in it. */
  useBiometricAuth?: boolean;
  /** Absent when the phone has no biometrics. */
  availableBiometryType?: string | null;
  biometricsLoginCallback?: () => void;
}

/** `autoComplete` takes the web's tokens, which become Android's on the phone. */
const STORED_PASSWORD = { autoComplete: 'current-password', textContentType: 'password' } as const;
const NEW_PASSWORD = {
  autoComplete: 'new-password',
  textContentType: 'newPassword',
  passwordRules: 'minlength: 8; required: lower; required: upper; required: digit;',
} as const;

export function PasswordFormikTextInput({
  formKey = 'password',
  isNewPassword = false,
  showPasswordRules = false,
  disableErrorHelperText = false,
  useBiometricAuth = false,
  availableBiometryType,
  biometricsLoginCallback,
  ...inputProps
}: Props) {
  const { value: password = '' } = useFormField<string | undefined>(formKey);
  const { colors } = useAppTheme();
  const [isHidden, toggleHidden] = useToggle(true);
  const iconProps = { color: colors.textOnSurfaceMediumEmphasisBlack, forceTextInputFocus: false };

  const biometricIcon = (
    <TextInputIcon
      {...iconProps}
      icon={availableBiometryType === 'FaceID' ? 'face-recognition' : 'fingerprint'}
      accessibilityLabel="Sign in with biometrics"
      testID="BiometricLoginButton"
      onPress={biometricsLoginCallback}
    />
  );
  const revealIcon = (
    <TextInputIcon
      {...iconProps}
      icon={isHidden ? 'eye-off' : 'eye'}
      accessibilityLabel={isHidden ? 'Show password' : 'Hide password'}
      testID="PasswordRevealButton"
      onPress={() => toggleHidden()}
    />
  );
  const offersBiometrics = useBiometricAuth && !!availableBiometryType && password === '';

  return (
    <>
      <FormikTextInput
        label="Password"
        formKey={formKey}
        testID="PasswordInput"
        secureTextEntry={isHidden}
        disableErrorHelperText={disableErrorHelperText || showPasswordRules}
        right={offersBiometrics ? biometricIcon : revealIcon}
        {...(isNewPassword ? NEW_PASSWORD : STORED_PASSWORD)}
        {...inputProps}
      />
      {showPasswordRules ? <PasswordRules password={password} /> : null}
    </>
  );
}
