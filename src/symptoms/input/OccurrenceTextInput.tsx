import { useState } from 'react';
import { StyleSheet, TextInput, View, type TextInputProps } from 'react-native';

import { FONT_MULTIPLIER } from '#/design/kit';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useAppTheme } from '#/design/theme';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

interface Props extends Pick<TextInputProps, 'value' | 'defaultValue' | 'maxLength' | 'testID' | 'onChangeText'> {
  placeholder: string;
  /** Of the frame while nobody writes. */
  borderColor: string;
  /** Once opened it stays so: what lies below must not move away under the finger that leaves the field. */
  height: { idle: number; opened: number };
  onFocusChange?: (isFocused: boolean) => void;
}

/** A framed field for a few words about a symptom. */
export function OccurrenceTextInput({ placeholder, borderColor, height, onFocusChange, ...input }: Props) {
  const { colors } = useAppTheme();
  const [isFocused, setIsFocused] = useState(false);
  const [isOpened, setIsOpened] = useState(false);

  const changeFocus = (hasFocus: boolean) => () => {
    setIsFocused(hasFocus);
    setIsOpened(true);
    onFocusChange?.(hasFocus);
  };

  return (
    <View style={[styles.frame, { borderColor: isFocused ? colors.primary : borderColor }]}>
      <TextInput
        {...input}
        multiline
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        placeholderTextColor={colors.textOnSurfaceMediumEmphasisBlack}
        maxFontSizeMultiplier={FONT_MULTIPLIER}
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        onFocus={changeFocus(true)}
        onBlur={changeFocus(false)}
        style={[
          scaledTextStyle([TEXT_STYLES.BODY_LARGE, { color: colors.text }]),
          styles.input,
          { minHeight: isOpened ? height.opened : height.idle },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { marginTop: 16, paddingHorizontal: 12, paddingVertical: 4, borderWidth: 1, borderRadius: 4 },
  // The frame shows where one writes.
  input: { padding: 0, paddingVertical: 6, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
});
