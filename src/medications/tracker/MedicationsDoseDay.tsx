import { format } from 'date-fns';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Divider } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { getScaledSize, SPACING } from '#/design/tokens/spacing';
import { BodyMedium, TitleMedium, TitleSmall } from '#/design/typography';

import { OptionsButton } from '../summary/OptionsButton';
import { doseTime, type LogEntry } from './doseDays';
import { EntryMenu, logDoseClick } from './EntryMenu';

interface Props {
  /** Key of the day: a date as text. */
  day: string;
  doses: LogEntry[];
}

/** One day of the log. The log can be long: a day is drawn again only when one of its own entries has changed. */
export const MedicationsDoseDay = memo(DoseDay, (one, other) => JSON.stringify(one) === JSON.stringify(other));

function DoseDay({ day, doses }: Props) {
  const [openMenu, setOpenMenu] = useState<string>();
  const [beingDeleted, setBeingDeleted] = useState<string[]>([]);
  const newestFirst = [...doses].sort((one, other) => compare(doseTime(other), doseTime(one)));
  const withMenu = doses.find((entry) => identityOf(entry) === openMenu);

  async function hold(entry: LogEntry, deletion: Promise<void>) {
    const identity = identityOf(entry);
    setBeingDeleted((others) => [...others, identity]);
    await deletion;
    setBeingDeleted((others) => others.filter((other) => other !== identity));
  }

  return (
    <View style={styles.day}>
      <View accessible accessibilityRole="header">
        <TitleMedium>{format(new Date(day), 'MMM d, yyyy')}</TitleMedium>
      </View>
      {newestFirst.map((entry) => (
        <EntryRow
          key={identityOf(entry)}
          entry={entry}
          disabled={beingDeleted.includes(identityOf(entry))}
          onOpenMenu={() => setOpenMenu(identityOf(entry))}
        />
      ))}
      <Divider style={styles.end} />
      {withMenu ? (
        <EntryMenu
          entry={withMenu}
          onDelete={(deletion) => void hold(withMenu, deletion)}
          onHidden={() => setOpenMenu(undefined)}
        />
      ) : null}
    </View>
  );
}

/** A regimen can be partly taken and partly skipped in one minute: these are two entries. */
function identityOf(entry: LogEntry): string {
  return entry.kind === 'medicationDose' ? String(entry.id) : [entry.name, entry.status, doseTime(entry)].join('-');
}

function compare(one: string, other: string): number {
  return one === other ? 0 : one < other ? -1 : 1;
}

const STATUS_ICONS = {
  taken: { name: 'check-circle', color: 'accent', label: 'Taken' },
  skipped: { name: 'close-circle-outline', color: 'error', label: 'Skipped' },
} as const;

function EntryRow({ entry, disabled, onOpenMenu }: { entry: LogEntry; disabled: boolean; onOpenMenu: () => void }) {
  const { colors } = useAppTheme();
  const { name, color, label } = STATUS_ICONS[entry.status];
  const time = format(new Date(doseTime(entry)), 'h:mm a');
  const lines = entry.kind === 'medicationDose' ? [entry.notes].filter(Boolean) : entry.doses.map((dose) => dose.name);

  function pressMenu() {
    logDoseClick(entry, 'options-menu');
    onOpenMenu();
  }

  return (
    <View style={[styles.row, disabled && styles.leaving]}>
      <View style={styles.columns}>
        <BodyMedium style={[styles.time, { color: colors.textOnSurfaceMediumEmphasisBlack }]}>{time}</BodyMedium>
        <View style={styles.dose}>
          <View accessible accessibilityRole="image" accessibilityLabel={label}>
            <MaterialCommunityIcon name={name} size={24} color={colors[color]} />
          </View>
          <View style={styles.texts}>
            <TitleSmall>{entry.name}</TitleSmall>
            {lines.map((line, index) => (
              <BodyMedium key={index}>{line}</BodyMedium>
            ))}
          </View>
        </View>
      </View>
      <OptionsButton
        accessibilityLabel={`Options for ${entry.name}, ${time}`}
        disabled={disabled}
        onPress={pressMenu}
        testID="DoseOptions"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  day: { gap: SPACING.SMALL, paddingTop: SPACING.SMALL },
  row: { flexDirection: 'row', gap: SPACING.TINY },
  leaving: { opacity: 0.4 },
  columns: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING.TINY },
  time: { width: 72 * getScaledSize() },
  // As wide as long names of medicines: large ones stand below the time, or they would break in the middle.
  dose: { flexDirection: 'row', flexGrow: 1, flexShrink: 1, flexBasis: 160 * getScaledSize(), gap: SPACING.TINY },
  texts: { flex: 1 },
  end: { height: 1 },
});
