import { act, fireEvent, screen } from '@testing-library/react-native';

import { setTimeZone } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { localEvents } from '#/platform/localEvents';

import { formatAnswerForEventData } from '../LongitudinalJourneyQuestionPage';
import { GenericQuestionPage } from '../GenericQuestionPage';
import type { QuestionSettings, QuestionType } from '../questionParams';

beforeAll(() => setTimeZone('America/Los_Angeles'));
afterAll(() => setTimeZone());

const onSave = jest.fn(async (_answer: unknown) => {});
beforeEach(() => onSave.mockClear());

interface Question extends Partial<QuestionSettings> {
  questionType: QuestionType;
  required?: boolean;
}

const ask = (question: Question) => {
  renderScreen(<GenericQuestionPage title="A question" onSave={onSave} viewEventData={{}} {...question} />);
  return { changeText: (text: string) => fireEvent.changeText(screen.getByTestId(/Input$/), text) };
};
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
const next = () => press('Next');

const choices = (...keys: string[]) => keys.map((key) => ({ key, text: key }));

describe('nothing given', () => {
  test.each<[Question, string, unknown]>([
    [{ questionType: 'single-select', singleSelectProps: {} }, 'Please select an option', undefined],
    [{ questionType: 'multiple-select', multipleSelectProps: {} }, 'Please select at least one option', undefined],
    [{ questionType: 'text', textInputProps: { currentAnswer: '  ' } }, 'Please enter a value', ''],
    [{ questionType: 'date', dateInputProps: { currentAnswer: 'xxx' } }, 'Please select a date', undefined],
    [{ questionType: 'date', dateInputProps: { mode: 'time' } }, 'Please select a time', undefined],
    [{ questionType: 'phone', phoneInputProps: {} }, 'Please enter a phone number', undefined],
  ])('%j', async (question, message, answer) => {
    const { unmount } = renderScreen(
      <GenericQuestionPage title="A question" onSave={onSave} viewEventData={{}} {...question} required />,
    );
    await next();
    expect(screen.getByText(message)).toBeOnTheScreen();
    expect(onSave).not.toHaveBeenCalled();
    unmount();

    ask(question);
    await next();
    expect(onSave).toHaveBeenCalledWith(answer);
  });
});

test('a tap answers a single choice, unless the button is to do it', async () => {
  const singleSelectProps = { answerOptions: choices('P', 'Q') };
  ask({ questionType: 'single-select', singleSelectProps });
  await press('Q');
  expect(onSave.mock.calls).toEqual([['Q']]);
  screen.unmount();

  ask({ questionType: 'single-select', singleSelectProps: { ...singleSelectProps, disableSingleClickSave: true } });
  await press('P');
  expect(onSave).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('radio', { name: 'P', checked: true })).toBeOnTheScreen();
  await next();
  expect(onSave).toHaveBeenLastCalledWith('P');
});

test.each([
  ['P', 'S', ['S']],
  ['S', 'Q', ['Q']],
  ['P', 'Q', ['P', 'Q']],
  ['P', 'P', undefined],
])('choices of different groups exclude each other: %s, then %s', async (first, second, answer) => {
  ask({ questionType: 'multiple-select', multipleSelectProps: { answerGroups: [choices('P', 'Q', 'R'), choices('S')] } });
  await press(first);
  await press(second);
  await next();
  expect(onSave).toHaveBeenCalledWith(answer);
});

test.each([
  [
    { mode: 'date', excludeTimezone: true, currentAnswer: '1990-01-01T00:00:00.000Z' },
    'Jan 01, 1990',
    '1990-01-01T00:00:00.000Z',
  ],
  [
    { mode: 'date', excludeTimezone: true, currentAnswer: '1990-01-01T00:00:00' },
    'Jan 01, 1990',
    '1990-01-01T00:00:00.000Z',
  ],
  [{ mode: 'date', currentAnswer: '1990-01-01T00:00:00.000Z' }, 'Dec 31, 1989', '1990-01-01T00:00:00.000Z'],
  [{ mode: 'datetime', currentAnswer: '1990-01-01T20:30:00.000Z' }, '12:30 PM', '1990-01-01T20:30:00.000Z'],
  [{ mode: 'time', currentAnswer: '14:30:00' }, '02:30 PM', '14:30:00'],
] as const)('the date %j is shown as %s', async (dateInputProps, shown, answer) => {
  ask({ questionType: 'date', dateInputProps });
  expect(screen.getByText(shown)).toBeOnTheScreen();
  await next();
  const [saved] = onSave.mock.lastCall ?? [];
  expect(saved instanceof Date ? saved.toISOString() : saved).toBe(answer);
});

test('a phone number has to be one that can exist, and is sent as digits', async () => {
  const { changeText } = ask({ questionType: 'phone', phoneInputProps: { currentAnswer: '+447911123456' } });
  changeText('12');
  await next();
  expect(screen.getByText('This phone number is invalid.')).toBeOnTheScreen();
  changeText('+1 (213) 373-4253');
  expect(screen.queryByText('This phone number is invalid.')).toBeNull();
  await next();
  expect(onSave.mock.calls).toEqual([['+12133734253']]);
});

test('a question without the settings of its type leads home', () => {
  ask({ questionType: 'phone', textInputProps: {} });
  expect(screen.getByText('Go back to Home')).toBeOnTheScreen();
  expect(localEvents.errors).toHaveLength(1);
});

test.each([
  ['the month', { yyyymmDateToAmplitude: true }, '2023-12'],
  ['the month of the calendar day', { yyyymmDateToAmplitude: true, excludeTimezone: true }, '2024-01'],
  ['the whole answer', {}, new Date('2024-01-01')],
])('analytics may hear %s', (_what, settings, told) => {
  expect(formatAnswerForEventData(new Date('2024-01-01'), 'date', settings)).toEqual(told);
});
