import type { StyleProp, TextStyle, TouchableOpacityProps } from 'react-native';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { Text } from '#/design/kit';
import { PageLine } from '#/design/PageLine';
import { COLORS } from '#/design/tokens/colors';

type Props = Omit<TouchableOpacityProps, 'style'> & {
  title?: string;
  color?: string;
  variation?: 'small';
  /** Applies to the link and to its title. */
  style?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
};

export const ButtonLink = ({
  title,
  color = COLORS.DARK_GRAY,
  variation,
  style,
  testID,
  maxFontSizeMultiplier,
  ...touchableProps
}: Props) => (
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

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start' },
  title: { backgroundColor: 'transparent' },
  small: { fontSize: 12, fontWeight: '400' },
});
