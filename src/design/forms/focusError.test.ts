/*
 * Runs `focusErrorOrSubmit` on one fixed form, in which `name` and `email` have an input,
 * `birthDate` has only a layout and `hidden` has neither. The fakes write into one shared list, so
 * a case proves both which step ran and that no other did.
 */
import type { ScrollView } from 'react-native';

import { focusErrorOrSubmit } from './focusError';

const layout = { x: 0, y: 420, width: 300, height: 56 };

// `email` stands first among the errors, yet `name` and `birthDate` win, because the field order
// decides. An error on `hidden` alone still prevents the submit.
test.each([
  { errors: {}, does: 'submit' },
  { errors: { email: 'Email is invalid', name: 'Name is required' }, does: 'focus', message: 'Name is required' },
  { errors: { email: 'Email is invalid', birthDate: 'Required' }, does: 'scroll', message: 'Required' },
  { errors: { hidden: 'Nobody can mend this' }, does: 'nothing' },
])('with $errors it does $does', ({ errors, does, message }) => {
  const called: string[] = [];
  const record = (name: string) => () => void called.push(name);
  const scrollTo = jest.fn(record('scroll'));
  const onError = jest.fn();

  focusErrorOrSubmit(
    { errors, submitForm: record('submit') },
    ['name', 'birthDate', 'email', 'hidden'],
    { name: { current: { focus: record('focus') } }, email: { current: { focus: record('focus') } } },
    { birthDate: layout },
    { current: { scrollTo } as Partial<ScrollView> as ScrollView },
    onError,
  );

  expect(called).toEqual(does === 'nothing' ? [] : [does]);
  expect(onError.mock.calls).toEqual(message ? [[message]] : []);
  if (does === 'scroll') expect(scrollTo).toHaveBeenCalledWith({ x: 0, y: 420, animated: true });
});
