import type { ImageSourcePropType } from 'react-native';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';

import { HeadlineSmall, LegacyBodyText } from '#/design/typography';
import caretRight from '../../img/caret-right.png';

type Props = {
  label: string;
  description: string;
  icon: ImageSourcePropType;
  onPress?: () => void;
  testID?: string;
};

export const PersonalizationButton = ({ label, description, icon, onPress, testID }: Props) => (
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

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 20, width: '100%' },
  icon: { justifyContent: 'center', paddingRight: 15 },
  texts: { flex: 1, justifyContent: 'center' },
  caret: { justifyContent: 'center', paddingLeft: 15 },
});
