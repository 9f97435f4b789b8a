import { useState } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { animateNextLayout } from '#/design/motion';
import { useAppTheme } from '#/design/theme';
import { BodyLarge } from '#/design/typography';

interface Props {
  text?: string;
  /** How many are shown at first. */
  numberOfLines?: number;
  textTestID?: string;
  expandButtonTestID?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A text of which the beginning is shown until people ask for the rest. */
export function CollapsibleText({
  text = '',
  numberOfLines = 3,
  textTestID,
  expandButtonTestID,
  containerStyle,
}: Props) {
  const [isExpanded, setIsExpanded] = useState(false);
  const { colors } = useAppTheme();

  function toggle() {
    animateNextLayout();
    setIsExpanded(!isExpanded);
  }

  return (
    <View style={containerStyle}>
      <BodyLarge numberOfLines={isExpanded ? undefined : numberOfLines} testID={textTestID}>
        {text}
      </BodyLarge>
      <Pressable
        role="button"
        aria-label="Whole text"
        aria-expanded={isExpanded}
        onPress={toggle}
        style={styles.toggle}
        testID={expandButtonTestID}
      >
        <MaterialCommunityIcon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={24} color={colors.primary} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { minHeight: 48, minWidth: 48, alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
});
