/*
 * Drives the date and time field through its picker and checks the texts shown and the instants
 * reported. The device is set to Tokyo while most tests pick in New York, so a mix-up of the two
 * zones changes the result. `open` freezes the clock and draws the field; the small helpers press
 * its buttons and read its labels.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { setTimeZone } from '#/base/testing';

import { AppContexts } from '../testing';
import { DateTimePicker, type DateTimePickerProps } from './DateTimePicker';

beforeAll(() => setTimeZone('Asia/Tokyo'));
afterAll(() => setTimeZone());

const NEW_YORK = 'America/New_York';

/** Noon in New York, in summer. */
const NOW = '2024-07-10T16:00:00Z';

function open(props: DateTimePickerProps) {
  const selected = jest.fn();
  jest.useFakeTimers({ now: new Date(NOW) });
  // `props` come after the spy, so a test can pass a callback of its own in its place.
  render(<DateTimePicker dateTimeSelectedCallback={selected} {...props} />, { wrapper: AppContexts });
  // `reported` gives the last instant in UTC, or undefined when nothing has been reported.
  return { selected, reported: () => selected.mock.lastCall?.[0].toISOString() };
}

const openPicker = () => fireEvent.press(screen.getByTestId('DateTimePickerButton'));
const confirm = () => fireEvent.press(screen.getByTestId('DateTimePickerPickerConfirmButton'));
const cancel = () => fireEvent.press(screen.getByTestId('DateTimePickerPickerCancelButton'));
const field = () => screen.getByLabelText(/^(Date|Time)$/);
const pick = (value: string) => {
  fireEvent(field(), 'change', { target: { value } });
  confirm();
};
/**
 * Gives the date and time texts in that order; a label that isn't drawn gives undefined.
 */
const shown = () => ['DateTimePickerDateDisplayLabel', 'DateTimePickerTimeDisplayLabel'].map((id) => screen.queryByTestId(id)?.props.children);

test('in another zone, the clock of that zone is shown, limited and picked', () => {
  const { reported } = open({ timezone: NEW_YORK, minimumDate: new Date('2024-01-01T05:00:00Z') });
  expect(shown()).toEqual([expect.stringContaining('Jul 10, 2024'), '12:00 PM EDT']);

  openPicker();
  // The limits are on New York's clock too: 05:00 UTC on 1 January is midnight there.
  expect(field().props).toMatchObject({ value: '2024-07-10T12:00', min: '2024-01-01T00:00', max: '2024-07-10T12:00' });
  confirm();
  expect(reported()).toBe('2024-07-10T16:00:00.000Z');

  // On the other side of the clock change the zone stands an hour further from UTC.
  openPicker();
  pick('2024-01-15T09:30');
  // In January New York is five hours behind UTC, so 09:30 becomes 14:30; in July it is four.
  expect(reported()).toBe('2024-01-15T14:30:00.000Z');
  expect(shown()).toEqual(['Jan 15, 2024', '09:30 AM EST']);
  openPicker();
  expect(field().props.value).toBe('2024-01-15T09:30');
});

test('a later time than now keeps its day and becomes the present time of the zone', () => {
  const { reported } = open({ mode: 'time', timezone: NEW_YORK, initialDateTime: '2024-07-10T13:00:00Z' });
  openPicker();
  pick('23:15');
  // 23:15 would be 03:15 UTC the next day, after the frozen present, so noon in New York is
  // reported instead.
  expect(reported()).toBe('2024-07-10T16:00:00.000Z');
});

test('today is named', () => {
  open({});
  // Without a zone the device's applies: 16:00 UTC on 10 July is already 01:00 on 11 July in
  // Tokyo.
  expect(shown()[0]).toBe('Today, Jul 11, 2024');
});

test('later times can be allowed', () => {
  const { reported } = open({ timezone: NEW_YORK, disableMaximumDate: true });
  openPicker();
  pick('2024-12-24T18:00');
  expect(reported()).toBe('2024-12-24T23:00:00.000Z');
});

test('picking a date keeps the time of day', () => {
  const { reported } = open({ mode: 'date', timezone: NEW_YORK, showYear: false });
  openPicker();
  pick('2024-07-04');
  // The noon shown before the pick is carried over to 4 July.
  expect(reported()).toBe('2024-07-04T16:00:00.000Z');
  expect(shown()).toEqual(['Jul 04', undefined]);
});

test('the placeholder stays until a pick is confirmed; a cancelled one reports the old value', () => {
  const { selected, reported } = open({ initialPlaceholderText: 'Pick a time' });
  openPicker();
  cancel();
  expect(reported()).toBe('2024-07-10T16:00:00.000Z');
  expect(shown()[0]).toBe('Pick a time');
  openPicker();
  confirm();
  expect(shown()[0]).not.toBe('Pick a time');

  screen.unmount();
  // The same spy serves the second field, so its earlier calls have to go first.
  selected.mockClear();
  open({ callbackOnCancel: false, dateTimeSelectedCallback: selected });
  openPicker();
  cancel();
  expect(selected).not.toHaveBeenCalled();
});

test('a read-only field does not open', () => {
  open({ pickerDisabled: true });
  openPicker();
  expect(screen.queryByTestId('DateTimePickerModal')).toBeNull();
});
