/*
 * Collects a date range, two switches and a note, then opens the report viewer with them. The form
 * lives in the state of ShareSymptomReport; DayField and SwitchRow show a value and report a new
 * one. Each date limits the picker of the other. No report is made here: handleShareReport logs
 * the choices and passes them on as navigation parameters.
 */
import { useNavigation } from '@react-navigation/native';
import { endOfDay, format, startOfDay, subDays } from 'date-fns';
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { useOnce } from '#/base/watched';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { useDatePickerButtonTextColor } from '#/design/forms/DateTimePicker';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Switch, TextInput } from '#/design/kitForms';
import { PageHeader } from '#/design/page/PageHeader';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, Caption, TitleMedium } from '#/design/typography';
import { DatePicker } from '#/platform/datePicker';

/** Asks what the report for the doctor is to hold. */
export function ShareSymptomReport() {
  const { navigate } = useNavigation();
  // Both dates begin from this one moment, so the first range spans seven days.
  const openedAt = useOnce(() => new Date());
  // Keeps the time of day: opened on a Friday at 10:30, the range begins on the Friday before at
  // 10:30, until another day is picked.
  const [start, setStart] = useState(() => subDays(openedAt, 7));
  const [end, setEnd] = useState(openedAt);
  const [includePhotos, setIncludePhotos] = useState(true);
  const [includeNotes, setIncludeNotes] = useState(true);
  const [comment, setComment] = useState('');

  function handleShareReport() {
    Keyboard.dismiss();
    // The log gets days only; the viewer gets the exact moments.
    const day = (date: Date) => format(date, 'MMMM dd yyyy');
    logEvent('user-generatedReport', {
      includePhotos,
      includeNotes,
      addititionalNoteExists: comment !== '',
      startDate: day(start),
      endDate: day(end),
    });
    // Navigation parameters should be plain values, so the dates travel as ISO texts. Those are in
    // UTC: a start at local midnight, two hours ahead of UTC, is sent as 22:00 of the day before.
    // The comment loses the blanks at its ends.
    navigate('SymptomsReportViewer', {
      additionalComment: comment.trim(),
      endDate: end.toISOString(),
      includeNotes,
      includePhotos,
      startDate: start.toISOString(),
    });
  }

  // Picked days are widened to whole ones: the start goes to 00:00 and the end to 23:59:59.999, so
  // that the last day counts in full. The limits hand each field the other's current date, and
  // follow when that one changes.
  return (
    <StandardPage testID="ShareSymptomReport" standardBackBehavior>
      <PageHeader title="Share symptom report" />
      <TitleMedium style={styles.firstCaption}>Date range</TitleMedium>
      <View style={styles.dates}>
        <DayField
          label="Start"
          icon="calendar-today"
          date={start}
          maximumDate={end}
          onPick={(day) => setStart(startOfDay(day))}
        />
        <DayField label="End" icon="calendar" date={end} minimumDate={start} onPick={(day) => setEnd(endOfDay(day))} />
      </View>
      <SwitchRow label="Include photos" value={includePhotos} onChange={setIncludePhotos} />
      <SwitchRow label="Include notes" value={includeNotes} onChange={setIncludeNotes} />
      <TitleMedium style={styles.caption}>Add a note to your report</TitleMedium>
      <TextInput
        mode="outlined"
        multiline
        placeholder="Comment..."
        accessibilityLabel="Add a note to your report"
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        value={comment}
        onChangeText={setComment}
        testID="ReportCommentInput"
      />
      <PrimaryButton fullWidth testID="ShareReportButton" onPress={handleShareReport} style={styles.share}>
        Share Report
      </PrimaryButton>
    </StandardPage>
  );
}

interface DayFieldProps {
  label: string;
  icon: string;
  /**
   * Owned by the caller; the field shows a new day only once the caller passes it back.
   */
  date: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onPick: (day: Date) => void;
}

/**
 * limits holds what is left of the props, here minimumDate or maximumDate, and goes to the picker
 * as it is. The only state of the field is whether its picker is open.
 */
function DayField({ label, icon, date, onPick, ...limits }: DayFieldProps) {
  const { colors } = useAppTheme();
  const buttonColor = useDatePickerButtonTextColor();
  const [isOpen, setIsOpen] = useState(false);
  const shownDate = format(date, 'MMM dd, yyyy');

  // Cancelling closes the picker too, but without onPick, so the earlier date stays.
  function confirm(day: Date) {
    setIsOpen(false);
    onPick(day);
  }

  // The picker is mounted only while it is open, so each opening begins with the current date and
  // limits. The button's label includes the date, so a screen reader tells it along with the name
  // of the field.
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label}, ${shownDate}`}
        testID={`Report${label}Date`}
        onPress={() => setIsOpen(true)}
        style={({ pressed }) => [styles.day, { borderColor: colors.borderColorOnSurface }, pressed && styles.pressed]}
      >
        <MaterialCommunityIcon name={icon} size={24} color={colors.icon} />
        <View style={styles.dayTexts}>
          <Caption emphasis="medium">{label}</Caption>
          <BodyLarge style={styles.dayText}>{shownDate}</BodyLarge>
        </View>
      </Pressable>
      {isOpen ? (
        <DatePicker
          {...limits}
          mode="date"
          date={date}
          confirmButtonColor={buttonColor}
          cancelButtonColor={buttonColor}
          onConfirm={confirm}
          onCancel={() => setIsOpen(false)}
        />
      ) : null}
    </>
  );
}

interface SwitchRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

/**
 * The switch shows what value says, so a change lasts only if the caller stores what onChange
 * reports. The label is given to the switch as well, since the text beside it isn't tied to it.
 */
function SwitchRow({ label, value, onChange }: SwitchRowProps) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.switchRow}>
      <BodyLarge style={styles.switchLabel}>{label}</BodyLarge>
      <Switch accessibilityLabel={label} color={colors.primary} value={value} onValueChange={onChange} testID={`Switch-${label}`} />
    </View>
  );
}

/**
 * dates may wrap: the two fields share a row and grow to fill it while they fit, and otherwise
 * stand one below the other at full width. switchLabel takes the free space, which pushes the
 * switch to the far edge.
 */
const styles = StyleSheet.create({
  firstCaption: { marginBottom: 8 },
  caption: { marginTop: 24, marginBottom: 8 },
  dates: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 },
  day: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingVertical: 12,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
  },
  pressed: { opacity: 0.6 },
  dayTexts: { flexShrink: 1 },
  dayText: { letterSpacing: 0 },
  switchRow: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  switchLabel: { flex: 1 },
  share: { marginTop: 24 },
});
