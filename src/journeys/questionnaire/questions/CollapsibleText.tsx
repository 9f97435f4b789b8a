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
  const [shortHeight, setShortHeight] = useState(0);
  const [fullHeight, setFullHeight] = useState(0);
  const { colors } = useAppTheme();

  function toggle() {
    animateNextLayout();
    setIsExpanded(!isExpanded);
  }

  return (
    <View style={containerStyle}>
      <BodyLarge
        numberOfLines={isExpanded ? undefined : numberOfLines}
        onLayout={({ nativeEvent }) => isExpanded || setShortHeight(nativeEvent.layout.height)}
        testID={textTestID}
      >
        {text}
      </BodyLarge>
      {/* Nobody sees it: it tells how high the whole text is. */}
      <BodyLarge aria-hidden onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)} style={styles.measure}>
        {text}
      </BodyLarge>
      {fullHeight > shortHeight + 1 ? (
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
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  measure: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  toggle: { minHeight: 48, minWidth: 48, alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
});
