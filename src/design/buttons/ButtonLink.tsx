/*
 * Shows a text link with a thin line beneath it. The remaining touchable props are spread last, so
 * a caller can replace defaults such as the role or the touch margin.
 */
import { StyleSheet, TouchableOpacity, type StyleProp, type TextStyle, type TouchableOpacityProps } from 'react-native';

import { Text } from '../kit';
import { PageLine } from '../PageLine';
import { COLORS } from '../tokens/colors';

interface Props extends Omit<TouchableOpacityProps, 'style'> {
  title?: string;
  color?: string;
  variation?: 'small';
  /** Applies to the link and to its title. */
  style?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
}

/**
 * An empty or absent title leaves just the line. The title's style ends with the caller's, which
 * therefore beats both the color prop and the small variation.
 */
export function ButtonLink({
  title,
  color = COLORS.DARK_GRAY,
  variation,
  style,
  testID,
  maxFontSizeMultiplier,
  ...touchableProps
}: Props) {
  return (
    <TouchableOpacity
      accessibilityRole="link"
      hitSlop={12}
      testID={testID}
      style={[styles.link, style]}
      {...touchableProps}
    >
      {title ? (
        <Text
          testID={testID && `${testID}Text`}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          style={[styles.title, { color }, variation === 'small' && styles.small, style]}
        >
          {title}
        </Text>
      ) : null}
      <PageLine />
    </TouchableOpacity>
  );
}

/**
 * Aligning to the start keeps the link as wide as its title, so the full-width line underlines the
 * text and not the whole page.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start' },
  title: { fontSize: 14, backgroundColor: 'transparent' },
  small: { fontSize: 12, fontWeight: '400' },
});
