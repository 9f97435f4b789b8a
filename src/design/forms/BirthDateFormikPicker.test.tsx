/*
 * Walks one form through a cancelled and a confirmed pick of a birth date, checking the limits,
 * the validation message and the text kept.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Formik } from 'formik';
import { object, string } from 'yup';

import { AppContexts } from '../testing';
import { BirthDateFormikPicker } from './BirthDateFormikPicker';

const schema = object({ birthDate: string().required('Birth date is required') });

test('the date of birth of an adult is picked and kept as text', async () => {
  // Months count from zero, so this is noon on 10 July 2024, and the latest birth date of an
  // 18-year-old is 10 July 2006.
  jest.useFakeTimers({ now: new Date(2024, 6, 10, 12) });
  const onConfirm = jest.fn();
  render(
    <Formik initialValues={{ birthDate: '' }} validationSchema={schema} validateOnMount onSubmit={jest.fn()}>
      <BirthDateFormikPicker onConfirm={onConfirm} />
    </Formik>,
    { wrapper: AppContexts },
  );
  fireEvent.press(screen.getByRole('button', { name: 'Date of birth' }));
  // With no value yet, the picker opens on the latest date allowed.
  expect(screen.getByLabelText('Date').props).toMatchObject({ value: '2006-07-10', min: '1900-01-01', max: '2006-07-10' });
  fireEvent.press(screen.getByText('Cancel'));
  expect(await screen.findByText('Birth date is required')).toBeOnTheScreen();

  fireEvent.press(screen.getByTestId('BirthDatePicker'));
  fireEvent(screen.getByLabelText('Date'), 'change', { target: { value: '1970-02-01' } });
  fireEvent.press(screen.getByText('Confirm'));
  // The picker's field speaks year-month-day, while the form and the callback get month/day/year.
  expect(await screen.findByText('02/01/1970')).toBeOnTheScreen();
  expect(onConfirm).toHaveBeenCalledWith('02/01/1970');
  expect(screen.queryByText('Birth date is required')).toBeNull();
});
