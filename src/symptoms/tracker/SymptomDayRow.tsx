import { useNavigation } from '@react-navigation/native';
import { format, isSameDay, isValid, parse, parseISO } from 'date-fns';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { getDeviceTimeZone, getTimezoneAbbreviation } from '#/base/dates';
import { useToday } from '#/base/useToday';
import { useOnce } from '#/base/watched';
import { DividerComponent } from '#/design/DividerComponent';
import { toDeviceClock } from '#/design/forms/zoneClock';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { getScaledSize } from '#/design/tokens/spacing';
import { BodyLarge, BodyMedium, TitleMedium } from '#/design/typography';

import { SeverityIcon } from '../input/SeverityIcon';
import type { SymptomDay, SymptomOccurrence } from '../loggedSymptoms';
import { PhotosSection } from '../photos/PhotosSection';
import { THUMBNAIL_SIZES } from '../photos/thumbnailSizes';
import { severityMap } from '../severity';
import type { ViewerParams } from '../viewer/SingleSymptomViewer';

/** From the worst feeling to the best. */
const FACES = [
  { icon: 'emoticon-dead-outline', name: 'Awful' },
  { icon: 'emoticon-sad-outline', name: 'Bad' },
  { icon: 'emoticon-neutral-outline', name: 'Ok' },
  { icon: 'emoticon-happy-outline', name: 'Good' },
  { icon: 'emoticon-excited-outline', name: 'Great' },
];

interface Props {
  day: SymptomDay;
  isFinalSymptomDay: boolean;
}

/** How the person felt on one day, and what they logged. Redrawn only when that changes: logs are long. */
export const SymptomDayRow = memo(function SymptomDayRow({ day, isFinalSymptomDay }: Props) {
  const { colors } = useAppTheme();
  const deviceZone = useOnce(getDeviceTimeZone);
  const date = parse(day.groupLabel, 'MMM d yyyy', new Date());
  const isToday = isSameDay(date, parseISO(useToday()));
  const face = day.feeling && FACES[day.feeling - 1];

  return (
    <View testID={`SymptomDay-${day.groupLabel}`}>
      <View style={styles.header}>
        <View accessible accessibilityRole="header" style={styles.date}>
          <TitleMedium>{isValid(date) ? `${isToday ? 'Today, ' : ''}${format(date, 'MMM dd, yyyy')}` : day.groupLabel}</TitleMedium>
        </View>
        {face ? (
          <Pressable
            accessibilityRole="image"
            accessibilityLabel={`Felt ${face.name}`}
            focusable={false}
            hitSlop={8}
            onPress={() => logEvent('user-pressFeelingInSymptomLog')}
          >
            <MaterialCommunityIcon name={face.icon} size={30} color={colors.accent} />
          </Pressable>
        ) : null}
      </View>
      {day.symptomOccurrences.map((occurrence, index) => (
        <LoggedSymptom key={occurrence.id ?? `new ${index}`} occurrence={occurrence} deviceZone={deviceZone} />
      ))}
      {isFinalSymptomDay ? null : <DividerComponent />}
    </View>
  );
});

/** Its photos can be pressed by themselves: what opens the symptom lies under them. */
function LoggedSymptom({ occurrence, deviceZone }: { occurrence: SymptomOccurrence; deviceZone: string }) {
  const { navigate } = useNavigation();
  const { id, symptom_id, symptomText = '', severity, note, time, timezone = deviceZone } = occurrence;
  const photos = occurrence.symptom_images_base64_strings_and_keys ?? [];
  const moment = time ? new Date(time) : undefined;
  const shownTime = moment ? timeIn(timezone, moment, deviceZone) : '';
  const severityName = severityMap.find((one) => one.severity === severity)?.label;

  const open = () =>
    navigate('SingleSymptomViewer', {
      symptomId: symptom_id,
      symptomOccurrenceId: id,
      name: symptomText,
      severity,
      note,
      images: photos,
      datetime: moment?.toISOString(),
      timezone,
    } satisfies Record<keyof ViewerParams, unknown>);

  return (
    <View style={styles.entry}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={[shownTime, symptomText, severityName, note].filter(Boolean).join(', ')}
        testID={`LoggedSymptom-${id}`}
        // One that has just been stored gets its id with the next reading of the log.
        disabled={id === undefined}
        onPress={open}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
      <View aria-hidden style={[styles.texts, photos.length > 0 && styles.overPhotos]}>
        <View style={styles.line}>
          <BodyMedium style={styles.time}>{shownTime}</BodyMedium>
          <BodyLarge numberOfLines={2} style={styles.name}>
            {symptomText}
          </BodyLarge>
          <View style={styles.severity}>
            {severity ? <SeverityIcon severity={severity} style={styles.severityIcon} /> : null}
          </View>
        </View>
        {note ? <BodyMedium style={styles.note}>{note}</BodyMedium> : null}
      </View>
      {photos.length > 0 ? (
        <PhotosSection
          // It keeps the photos that it began with.
          key={photos.map((photo) => (typeof photo === 'string' ? photo : photo.imageKey)).join(' ')}
          imageUris={photos}
          thumbnailSize={THUMBNAIL_SIZES.SYMPTOM_LOG_IMAGE}
        />
      ) : null}
    </View>
  );
}

/** As the clock stood where it was logged; the zone is named when the phone is in another. */
function timeIn(zone: string, moment: Date, deviceZone: string): string {
  const clock = format(toDeviceClock(moment, zone), 'hh:mm a');
  return zone === deviceZone ? clock : `${clock} ${getTimezoneAbbreviation(zone, moment)}`;
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 48, marginTop: 8 },
  date: { flex: 1 },
  entry: { paddingVertical: 8 },
  pressed: { backgroundColor: 'rgba(0, 0, 0, 0.04)' },
  texts: { pointerEvents: 'none' },
  overPhotos: { marginBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
  // A zone behind the time may stand under it.
  time: { width: 72 * getScaledSize() },
  name: { flex: 1 },
  severity: { minWidth: 24, alignItems: 'flex-end' },
  severityIcon: { width: 20, height: 20 },
  note: { marginTop: 4 },
});
