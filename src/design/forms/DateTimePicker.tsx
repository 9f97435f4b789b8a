/*
 * Draws a field that shows a moment in a chosen zone and opens a date picker to change it.
 * `selected` holds the true instant. `toDeviceClock` turns it into a `Date` whose device-local
 * fields read like the zone's clock, as formatting and the picker need. A confirmed clock goes
 * back through `pickedInstant` and `fromDeviceClock` to the state and the callback. Both kinds are
 * plain `Date` objects, so the compiler can't tell them apart: limits must be shifted before they
 * reach the picker, and callers must get instants.
 */
import { format, isSameMinute, parseISO } from 'date-fns';
import { useState, type ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, useColorScheme, View, type StyleProp, type ViewStyle } from 'react-native';

import { getDeviceTimeZone, getTimezoneAbbreviation, mmddyyyyStringFromDate } from '#/base/dates';
import { useOnce } from '#/base/watched';
import { DatePicker } from '#/platform/datePicker';
import type { DatePickerProps } from '#/platform/datePicker/types';

import { MaterialCommunityIcon } from '../icons/fonts';
import { Text } from '../kit';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { TEXT_STYLES } from '../tokens/textStyles';
import { BodyLarge } from '../typography';
import { fromDeviceClock, toDeviceClock } from './zoneClock';

type Mode = 'datetime' | 'date' | 'time';

export interface DateTimePickerProps {
  mode?: Mode;
  /** First value, read when the field is first drawn; now when absent. */
  initialDateTime?: Date | string | null;
  /** Shown instead of the value until a pick is confirmed. */
  initialPlaceholderText?: string;
  /** Zone in which the value is shown and picked; the device's when absent. */
  timezone?: string;
  /**
   * Gets a true instant, not a reading of the zone's clock.
   */
  dateTimeSelectedCallback?: (picked: Date) => void;
  /** A cancelled pick reports the unchanged value. */
  callbackOnCancel?: boolean;
  /**
   * A true instant as well; it is shifted to the zone just before it goes to the picker.
   */
  minimumDate?: Date;
  /** Allows instants after now. */
  disableMaximumDate?: boolean;
  minuteInterval?: DatePickerProps['minuteInterval'];
  showYear?: boolean;
  /** Over the frame's top edge. */
  label?: ReactNode;
  /** Read-only look. */
  pickerDisabled?: boolean;
  /**
   * Blocks taps without changing the look, unlike `pickerDisabled`, which does both.
   */
  disabled?: boolean;
  /** Opens the picker as soon as the field is first drawn. */
  setDateTimePickerAsVisible?: boolean;
  /** Called when a tap opens the picker, before it opens. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  testIDRoot?: string;
}

export function DateTimePicker({
  mode = 'datetime',
  initialDateTime,
  initialPlaceholderText,
  timezone,
  dateTimeSelectedCallback,
  callbackOnCancel = true,
  minimumDate,
  disableMaximumDate = false,
  minuteInterval = 1,
  showYear = true,
  label,
  pickerDisabled = false,
  disabled = false,
  setDateTimePickerAsVisible = false,
  onPress,
  containerStyle,
  contentStyle,
  testIDRoot = 'DateTimePicker',
}: DateTimePickerProps) {
  const { colors } = useAppTheme();
  const buttonColor = useDatePickerButtonTextColor();
  const deviceZone = useOnce(getDeviceTimeZone);
  const zone = timezone ?? deviceZone;
  const [selected, setSelected] = useState(() => firstInstant(initialDateTime));
  // Even under a placeholder `selected` holds an instant: the picker opens on it, and a cancelled
  // pick reports it.
  const [isPicked, setIsPicked] = useState(!initialPlaceholderText);
  const [isOpen, setIsOpen] = useState(setDateTimePickerAsVisible);
  // For 16:00 UTC on 10 July and New York, its local fields read 12:00 whatever the device's own
  // zone. It is for showing and picking only, as the instant it stands for is shifted.
  const shownClock = toDeviceClock(selected, zone);

  function open() {
    Keyboard.dismiss();
    onPress?.();
    setIsOpen(true);
  }

  function confirm(clock: Date) {
    // Worked out once for both state and callback: `selected` keeps its old value until the next
    // draw.
    const instant = pickedInstant(clock);
    setIsOpen(false);
    setIsPicked(true);
    setSelected(instant);
    dateTimeSelectedCallback?.(instant);
  }

  /** Picking a date keeps the time of day. A later time than now keeps its day and becomes the present one. */
  function pickedInstant(clock: Date) {
    // An untouched pick gives back the stored instant itself, so one at 16:00:25 keeps its
    // seconds. In date mode only the day is compared, because the time of day isn't picked there.
    const isUnchanged = mode === 'date' ? isSameDate(clock, shownClock) : isSameMinute(clock, shownClock);
    // The first argument gives the day, the second the time of day. Picking 4 July while New
    // York's clock shows 12:00 gives 12:00 there on 4 July, which is 16:00 UTC.
    const instant = isUnchanged ? selected : fromDeviceClock(clock, mode === 'date' ? shownClock : clock, zone);
    const now = new Date();
    // Needed besides the picker's maximum, as a bare time can be picked past it. At noon in New
    // York, 23:15 turns into 12:00 of the same day.
    return instant <= now || disableMaximumDate ? instant : fromDeviceClock(clock, toDeviceClock(now, zone), zone);
  }

  function cancel() {
    if (callbackOnCancel) dateTimeSelectedCallback?.(selected);
    setIsOpen(false);
  }

  // The abbreviation is taken at the selected instant, not at the present one: a January value
  // reads EST even when picked in July. The leading space parts it from the time.
  const zoneName = zone === deviceZone ? '' : ` ${getTimezoneAbbreviation(zone, selected)}`;
  const value = isPicked
    ? valueTexts(shownClock, { mode, showYear, zoneName })
    : { date: initialPlaceholderText, time: '' };
  const textStyle = [
    TEXT_STYLES.BODY_LARGE,
    { color: isPicked ? colors.textOnSurfaceHighEmphasisBlack : colors.textOnSurfaceMediumEmphasisBlack },
  ];
  const frameStyle = pickerDisabled
    ? { borderBottomWidth: 1, borderBottomColor: colors.borderColorOnSurface }
    : styles.frame;

  // `containerStyle` comes last and can override the frame, while `contentStyle` comes before the
  // field's own row layout and padding, which win. The picker is mounted only while open, so each
  // opening starts from the current value.
  return (
    <View style={[styles.container, frameStyle, containerStyle]}>
      {label ? (
        <View style={[styles.label, { backgroundColor: colors.background }]} testID={`${testIDRoot}ContainerLabel`}>
          {typeof label === 'string' ? (
            <BodyLarge emphasis="medium" style={styles.labelText}>
              {label}
            </BodyLarge>
          ) : (
            label
          )}
        </View>
      ) : null}
      <Pressable
        testID={`${testIDRoot}Button`}
        accessibilityRole="button"
        accessibilityLabel={[typeof label === 'string' && `${label},`, value.date, value.time].filter(Boolean).join(' ')}
        disabled={disabled || pickerDisabled}
        onPress={open}
        style={({ pressed }) => [contentStyle, styles.content, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          {value.date ? (
            <Text testID={`${testIDRoot}DateDisplayLabel`} style={[textStyle, styles.date]}>
              {value.date}
            </Text>
          ) : null}
          {value.time ? (
            <Text testID={`${testIDRoot}TimeDisplayLabel`} style={textStyle}>
              {value.time}
            </Text>
          ) : null}
        </View>
        <MaterialCommunityIcon name={mode === 'time' ? 'clock-outline' : 'calendar'} size={26} color={colors.icon} />
      </Pressable>
      {isOpen ? (
        <DatePicker
          mode={mode}
          date={shownClock}
          minimumDate={minimumDate && toDeviceClock(minimumDate, zone)}
          maximumDate={disableMaximumDate ? undefined : toDeviceClock(new Date(), zone)}
          minuteInterval={minuteInterval}
          display={mode === 'datetime' ? 'default' : 'spinner'}
          confirmButtonColor={mode === 'datetime' ? undefined : buttonColor}
          cancelButtonColor={mode === 'datetime' ? undefined : buttonColor}
          onConfirm={confirm}
          onCancel={cancel}
          testID={`${testIDRoot}Modal`}
          confirmButtonTestID={`${testIDRoot}PickerConfirmButton`}
          cancelButtonTestID={`${testIDRoot}PickerCancelButton`}
        />
      ) : null}
    </View>
  );
}

/** Colour of the confirm and cancel buttons of the phone's date pickers. */
export function useDatePickerButtonTextColor(): string {
  return useColorScheme() === 'dark' ? COLORS.ZRV_LIGHT_ORANGE : COLORS.ZRV_ORANGE;
}

/**
 * Null, undefined and an empty text all mean now. A text is read as ISO 8601, and one without an
 * offset counts as device time.
 */
function firstInstant(initial: DateTimePickerProps['initialDateTime']): Date {
  if (!initial) return new Date();
  return typeof initial === 'string' ? parseISO(initial) : initial;
}

function isSameDate(one: Date, other: Date) {
  return mmddyyyyStringFromDate(one) === mmddyyyyStringFromDate(other);
}

/**
 * `format` reads device-local fields, so `clock` has to be shifted to the zone already. An empty
 * text makes the field leave out that label: the date in time mode, the time in date mode.
 */
function valueTexts(clock: Date, { mode, showYear, zoneName }: { mode: Mode; showYear: boolean; zoneName: string }) {
  const today = isSameDate(clock, new Date()) ? 'Today, ' : '';
  return {
    date: mode === 'time' ? '' : today + format(clock, showYear ? 'MMM dd, yyyy' : 'MMM dd'),
    time: mode === 'date' ? '' : format(clock, 'hh:mm a') + zoneName,
  };
}

const styles = StyleSheet.create({
  container: { marginVertical: 15 },
  frame: { borderWidth: 1, borderColor: COLORS.BLACK_60, borderRadius: 4 },
  // Raised by a little more than half its height, so that it stands on the frame's edge.
  label: { position: 'absolute', zIndex: 1, transform: [{ translateY: '-57%' }], paddingHorizontal: 5, marginHorizontal: 10 },
  labelText: { fontSize: 12 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 15 },
  pressed: { opacity: 0.6 },
  texts: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  date: { marginRight: 10 },
});
