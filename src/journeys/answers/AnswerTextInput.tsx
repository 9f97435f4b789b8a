import { TextInput, type TextInputProps } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';

interface Props extends TextInputProps {
  variant?: 'normal' | 'numeric' | 'multiline';
  /** Takes the place of the variant's keyboard. */
  overrideKeyboardType?: TextInputProps['keyboardType'];
  /** Of the outline while the input has the focus, and of the cursor. */
  activeColor?: string;
}

/** A free text. Any property of the kit's input can be given too and wins over the settings here. */
export function AnswerTextInput({
  variant = 'normal',
  multiline = false,
  overrideKeyboardType,
  activeColor = COLORS.ZRV_ORANGE,
  outlineColor,
  ...kitProps
}: Props) {
  const { colors } = useAppTheme();
  const outline = outlineColor ?? colors.inputBorder;
  const isMultiline = multiline || variant === 'multiline';
  return (
    <TextInput
      mode="outlined"
      multiline={isMultiline}
      textAlignVertical={isMultiline ? 'top' : undefined}
      keyboardType={overrideKeyboardType ?? (variant === 'numeric' ? 'numeric' : 'default')}
      maxLength={1000}
      autoCapitalize="none"
      autoCorrect={false}
      textColor={COLORS.BLACK_87}
      placeholderTextColor={outline}
      outlineColor={outline}
      activeOutlineColor={activeColor || outline}
      selectionColor={activeColor}
      {...kitProps}
    />
  );
}
