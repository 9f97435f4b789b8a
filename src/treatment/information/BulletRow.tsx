import { StyleSheet, View } from 'react-native';

import { Paragraph } from '#/design/typography';

export function BulletRow({ text = '' }: { text?: string }) {
  return (
    <View style={styles.row}>
      <Paragraph size="medium" aria-hidden>
        •
      </Paragraph>
      <Paragraph size="medium" style={styles.text}>
        {text}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 4 },
  text: { flex: 1 },
});
