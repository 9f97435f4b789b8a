import { format, parseISO } from 'date-fns';
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { legacyStyledComponentsTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { Label, Paragraph } from '#/design/typography';

import type { Note } from './notes';

interface Props {
  item: Note;
  /** Position in the list, from 0. */
  itemIndex: number;
  /** Ties the notes of a journal to one another. */
  verticalBar?: boolean;
  onPress: () => void;
}

/** A note in a list of notes. */
export function NoteItem({ item, itemIndex, verticalBar = false, onPress }: Props) {
  const { title, content, note_date, resource_title } = item;
  const day = note_date && format(parseISO(note_date), 'MMM d');

  return (
    <View>
      {verticalBar && itemIndex > 0 ? (
        <View style={styles.connector}>
          <LinearGradient
            colors={[legacyStyledComponentsTheme.brandGradientStart, legacyStyledComponentsTheme.brandGradientFinish]}
            style={styles.line}
          />
          <Label size="small" style={[styles.mediumText, styles.connectorDay]}>
            {day}
          </Label>
        </View>
      ) : null}
      <Pressable
        accessibilityRole="button"
        testID={`NoteItem-${itemIndex}`}
        onPress={onPress}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <Label size="small">{title}</Label>
          <Paragraph size="small" numberOfLines={2} style={styles.mediumText}>
            {content.replaceAll('\n', '\n ')}
          </Paragraph>
          <View style={styles.details}>
            <MaterialCommunityIcon name="calendar-outline" size={14} color={COLORS.BLACK_38} />
            <Label size="xSmall" style={[styles.faintText, styles.day]}>
              {day}
            </Label>
            {resource_title ? (
              <Label size="xSmall" numberOfLines={1} style={[styles.faintText, styles.resource]}>
                {resource_title}
              </Label>
            ) : null}
          </View>
        </View>
        <MaterialCommunityIcon name="chevron-right" size={24} color={COLORS.BLACK_38} />
      </Pressable>
    </View>
  );
}

export default NoteItem;

const styles = StyleSheet.create({
  connector: { alignItems: 'center' },
  line: { width: 1, height: 28 },
  connectorDay: { marginVertical: SPACING.MINISCULE },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: SPACING.SMALL,
    borderWidth: 1,
    borderColor: COLORS.BLACK_12,
    borderRadius: 12,
    backgroundColor: COLORS.WHITE,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: SPACING.MINISCULE },
  details: { flexDirection: 'row', alignItems: 'center', gap: SPACING.MINISCULE },
  mediumText: { color: COLORS.BLACK_60 },
  faintText: { color: COLORS.BLACK_38 },
  day: { flexShrink: 0 },
  resource: { flexShrink: 1, marginLeft: SPACING.TINY },
});
