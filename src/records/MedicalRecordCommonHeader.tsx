import { StyleSheet, View } from 'react-native';

import { BodyLarge, HeadlineSmall } from '#/design/typography';

import type { HeadingTexts } from './address/AddressCommonHeader';

/** Heads the pages of the request for medical records. */
export function MedicalRecordCommonHeader({ headerTitle, infoMessage, secondaryInfoMessage }: HeadingTexts) {
  return (
    <View style={styles.block}>
      <View accessible accessibilityRole="header">
        <HeadlineSmall>{headerTitle}</HeadlineSmall>
      </View>
      <BodyLarge>{infoMessage}</BodyLarge>
      {secondaryInfoMessage ? <BodyLarge>{secondaryInfoMessage}</BodyLarge> : null}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 8, marginBottom: 8 } });
