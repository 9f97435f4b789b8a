import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';

import { FONT_MULTIPLIER } from '#/design/kit';
import { TextInputIcon } from '#/design/kitForms';
import { COLORS } from '#/design/tokens/colors';
import { AnswerTextInput } from '#/journeys/answers/AnswerTextInput';

interface Props {
  label?: string;
  displayValue?: string;
  onPress: () => void;
  /** An icon of the kit's text input. */
  left?: ReactNode;
  disable?: boolean;
  testID?: string;
}

/** Looks like the fields around it, but opens a page that asks for its value. */
export function PressableInput({ label, displayValue, onPress, left, disable = false, testID }: Props) {
  function press() {
    Keyboard.dismiss();
    onPress();
  }

  return (
    <View style={styles.field}>
      <View pointerEvents="none" aria-hidden importantForAccessibility="no-hide-descendants">
        <AnswerTextInput
          label={label}
          value={displayValue ?? ''}
          editable={false}
          multiline
          left={left}
          right={<TextInputIcon icon="chevron-right" size={24} color={COLORS.DARK_GRAY} />}
          // A text is as high as its lines; an input in a browser is not. The input has enlarged the style there already.
          render={({ style, onLayout }) => (
            <Text maxFontSizeMultiplier={FONT_MULTIPLIER} onLayout={onLayout} style={[style, styles.value]}>
              {displayValue}
            </Text>
          )}
        />
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={[label, displayValue].filter(Boolean).join(', ')}
        disabled={disable}
        testID={testID}
        onPress={press}
        // Over the input, whose icons are buttons of their own.
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginVertical: 5 },
  value: { minHeight: 56, paddingVertical: 16 },
  pressed: { backgroundColor: COLORS.WHITE_40 },
});
