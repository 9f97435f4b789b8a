/*
 * Makes the text components of the community from one factory, which binds a base look from the
 * design tokens and leaves emphasis, the disabled state and further styles to each use.
 */
import type { TextStyle } from 'react-native';

import { Text, type TextProps } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { useTypographyStyles, type Emphasis } from '#/design/typography';

interface Props
  extends Pick<TextProps, 'children' | 'style' | 'testID' | 'numberOfLines' | 'maxFontSizeMultiplier' | 'textBreakStrategy'> {
  disabled?: boolean;
  emphasis?: Emphasis;
}

/** Texts of the community stand in narrow rows, so that they grow less than others. */
const MULTIPLIER = 1.2;

function createText(look: TextStyle) {
  // In a style array the later entry wins: the disabled colour covers `textColor`, and the
  // caller's `style` covers both, so a colour passed in shows even on a disabled text.
  return function CommunityText({ disabled = false, emphasis, maxFontSizeMultiplier = MULTIPLIER, style, ...text }: Props) {
    const { textColor } = useTypographyStyles(emphasis);
    const { colors } = useAppTheme();
    return (
      <Text
        {...text}
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        style={[look, textColor, disabled && { color: colors.disabled }, style]}
      />
    );
  };
}

export const Tab = createText({ ...TEXT_STYLES.TAB, fontWeight: '600' });
export const Label = createText(TEXT_STYLES.LABEL);
export const Title4 = createText(TEXT_STYLES.title4);
