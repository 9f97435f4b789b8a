/*
 * Draws a full-width pressable row: an icon, then a label above its description, then a caret
 * pointing right. The whole row is one touch target.
 */
import { Image, StyleSheet, TouchableOpacity, View, type ImageSourcePropType } from 'react-native';

import caretRight from '../../img/caret-right.png';
import { HeadlineSmall, LegacyBodyText } from '../typography';

interface Props {
  label: string;
  description: string;
  icon: ImageSourcePropType;
  onPress?: () => void;
  testID?: string;
}

export function PersonalizationButton({ label, description, icon, onPress, testID }: Props) {
  return (
    <TouchableOpacity accessibilityRole="button" testID={testID} onPress={onPress} style={styles.row}>
      <View style={styles.icon}>
        <Image source={icon} />
      </View>
      <View style={styles.texts}>
        <HeadlineSmall>{label}</HeadlineSmall>
        <LegacyBodyText>{description}</LegacyBodyText>
      </View>
      <View style={styles.caret}>
        <Image source={caretRight} />
      </View>
    </TouchableOpacity>
  );
}

/**
 * The texts take the width that the two images leave, which holds the caret at the right edge and
 * makes a long description wrap. Icon and caret are centred vertically against them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 20, width: '100%' },
  icon: { justifyContent: 'center', paddingRight: 15 },
  texts: { flex: 1, justifyContent: 'center' },
  caret: { justifyContent: 'center', paddingLeft: 15 },
});
