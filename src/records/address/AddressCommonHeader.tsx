import { StyleSheet, View } from 'react-native';

import { BodyMedium, TitleMedium } from '#/design/typography';

export interface HeadingTexts {
  headerTitle: string;
  infoMessage: string;
  secondaryInfoMessage?: string;
}

export function AddressCommonHeader({ headerTitle, infoMessage, secondaryInfoMessage }: HeadingTexts) {
  return (
    <View style={styles.block}>
      <View accessible accessibilityRole="header">
        <TitleMedium>{headerTitle}</TitleMedium>
      </View>
      <BodyMedium>{infoMessage}</BodyMedium>
      {secondaryInfoMessage ? <BodyMedium>{secondaryInfoMessage}</BodyMedium> : null}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 8, marginBottom: 16 } });
