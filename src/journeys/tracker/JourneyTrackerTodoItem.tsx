import { StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium } from '#/design/typography';

import type { LongitudinalJourneyStep } from '../longitudinal/types';

export interface TodoItem {
  key: string;
  text: string;
}

/** One thing that is left to do. */
export function JourneyTrackerTodoItem({ text }: { text: string }) {
  return (
    <View style={styles.row}>
      <MaterialCommunityIcon name="arrow-right" size={20} color={COLORS.DARK_GRAY} />
      <BodyMedium style={styles.text}>{text}</BodyMedium>
    </View>
  );
}

export function JourneyTrackerTodoList({ items }: { items: readonly TodoItem[] }) {
  return (
    <View style={styles.list}>
      {items.map(({ key, text }) => (
        <JourneyTrackerTodoItem key={key} text={text} />
      ))}
    </View>
  );
}

/** Steps without a name are not listed. */
export function getTodoItems(steps: readonly LongitudinalJourneyStep[]): TodoItem[] {
  return steps.flatMap(({ key, name }) => (name ? { key, text: name } : []));
}

const styles = StyleSheet.create({
  list: { gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1 },
});
