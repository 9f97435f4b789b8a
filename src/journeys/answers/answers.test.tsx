import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { AppContexts } from '#/design/testing';

import { CheckboxGroup } from './CheckboxGroup';
import { PhoneNumberInput, type PhoneNumberHandle } from './PhoneNumberInput';
import { RadioGroup } from './RadioGroup';

const draw = (element: React.ReactElement) => render(element, { wrapper: AppContexts });

const CHOICES = [
  { key: 'a', label: 'Tired', text: 'Tired' },
  { key: 'b', label: 'Other', text: 'Other', allowCustomText: true },
];

test('a checkbox tells whether it was ticked, and waits for its caller to change', () => {
  const onSelect = jest.fn();
  draw(<CheckboxGroup items={CHOICES} selectedKeys={['a']} onSelect={onSelect} />);
  fireEvent.press(screen.getByRole('checkbox', { name: 'Tired', checked: true }));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Other', checked: false }));
  expect(onSelect.mock.calls).toEqual([
    ['a', true],
    ['b', false],
  ]);
  expect(screen.getByRole('checkbox', { name: 'Tired', checked: true })).toBeOnTheScreen();
});

test('nothing is chosen while an answer is on its way', () => {
  const onSelect = jest.fn();
  draw(<RadioGroup items={CHOICES} onSelect={onSelect} pendingQuery />);
  fireEvent.press(screen.getByRole('radio', { name: 'Tired' }));
  expect(onSelect).not.toHaveBeenCalled();
});

test('a free text belongs to its choice while that is selected', () => {
  const setCustomTextAnswer = jest.fn();
  const texts = { customTextAnswers: { b: 'Dizzy' }, setCustomTextAnswer };
  const { rerender } = draw(<RadioGroup items={CHOICES} selectedKey="a" onSelect={() => {}} {...texts} />);
  expect(screen.queryByDisplayValue('Dizzy')).toBeNull();
  rerender(<RadioGroup items={CHOICES} selectedKey="b" onSelect={() => {}} {...texts} />);
  fireEvent.changeText(screen.getByDisplayValue('Dizzy'), 'Dizzy at night');
  expect(setCustomTextAnswer).toHaveBeenCalledWith('b', 'Dizzy at night');
});

describe('a phone number', () => {
  const phone = createRef<PhoneNumberHandle>();
  const setError = jest.fn();
  const open = (defaultValue?: string) =>
    draw(<PhoneNumberInput inputRef={phone} defaultValue={defaultValue} setInputErrorText={setError} showClearIcon />);
  const type = (text: string) => fireEvent.changeText(screen.getByTestId('PhoneNumberInput'), text);

  test.each([
    ['2133734253', '213 373 4253', '+1 213 373 4253', true],
    ['٢١٣ ٣٧٣ ٤٢٥٣', '213 373 4253', '+1 213 373 4253', true],
    ['(213) 373-42', '213 373 42', '+1 213 373 42', false],
    ['+447911123456', '7911 123456', '+44 7911 123456', true],
    ['+1 604 555 0182', '604 555 0182', '+1 604 555 0182', true],
    ['', '', '+1 ', false],
  ])('%s reads %s', (typed, value, fullPhoneNumber, isValid) => {
    open();
    type(typed);
    expect(phone.current).toMatchObject({ value, fullPhoneNumber, isValid });
  });

  test('a number on record chooses its country; another can be picked', () => {
    open('+4915123456789');
    fireEvent.press(screen.getByLabelText('Country: Germany, +49'));
    fireEvent.changeText(screen.getByTestId('CountrySearch'), 'swit');
    fireEvent.press(screen.getByText('Switzerland'));
    expect(screen.getByLabelText('Country: Switzerland, +41')).toBeOnTheScreen();
  });

  test('the clear button empties the field and takes an error away', () => {
    open('   ');
    expect(screen.queryByLabelText('Clear phone number')).toBeNull();
    type('213');
    setError.mockClear();
    fireEvent.press(screen.getByLabelText('Clear phone number'));
    expect(phone.current?.value).toBe('');
    expect(setError).toHaveBeenCalledWith();
    act(() => phone.current?.focus());
  });
});
