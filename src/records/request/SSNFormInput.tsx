import { FormikTextInput, type FormikTextInputProps } from '#/design/forms/FormikTextInput';
import { TextInputIcon } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { useToggle } from '#/design/useToggle';

/** The last four digits of a Social Security number, hidden until the person wants to see them. */
export function SSNFormInput(props: Partial<FormikTextInputProps>) {
  const [isHidden, toggleHidden] = useToggle(true);
  const { colors } = useAppTheme();
  return (
    <FormikTextInput
      formKey="ssn"
      label="Last 4 digits of your SSN"
      testID="SSNInput"
      keyboardType="number-pad"
      maxLength={4}
      autoComplete="off"
      secureTextEntry={isHidden}
      right={
        <TextInputIcon
          icon={isHidden ? 'eye-off' : 'eye'}
          color={colors.textOnSurfaceMediumEmphasisBlack}
          accessibilityLabel={isHidden ? 'Show digits' : 'Hide digits'}
          forceTextInputFocus={false}
          testID="PasswordRevealButton"
          onPress={() => toggleHidden()}
        />
      }
      {...props}
    />
  );
}
