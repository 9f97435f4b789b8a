import { StyleSheet, View } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { Paragraph } from '#/design/typography';

/** The first line of what people have noted. */
export function NotesField({ notes }: { notes: string }) {
  return (
    <View style={styles.row}>
      <IconByKey iconKey="text" size={20} color={COLORS.DARK_GRAY} />
      <Paragraph size="small" emphasis="medium" numberOfLines={1} style={styles.text}>
        {notes}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACING.SPACE_1, marginTop: SPACING.SPACE_2 },
  text: { flex: 1 },
});
