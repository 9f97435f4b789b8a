/*
 * Drives two drop-downs and a text input inside a real Formik form and checks what a user would
 * find on the screen. The cases cover choosing, closing without a choice, lists that close one
 * another, and the gradual drawing of long lists. Validation finishes asynchronously, so expected
 * errors are awaited, while the opening and closing of lists is checked right after the event.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Formik } from 'formik';
import { object, string } from 'yup';

import { AppContexts } from '../testing';
import { FormikDropDownInput, type FormikDropDownInputProps } from './FormikDropDownInput';
import { NameFormikTextInput } from './NameFormikTextInput';

const countries = [{ label: 'United States', value: 'US' }, { label: 'Canada', value: 'CA' }];
const states = [{ label: 'Ohio', value: 'OH' }, { label: 'Texas', value: 'TX' }];
const schema = object({ country: string().required('Country is required'), state: string().required('State is required') });

/**
 * The given props go to both drop-downs and are spread last, so passing `items` replaces the
 * countries and the states alike.
 */
function openForm(props: Partial<FormikDropDownInputProps> = {}) {
  render(
    <Formik initialValues={{ country: '', state: '', name: '' }} validationSchema={schema} onSubmit={jest.fn()}>
      <>
        <FormikDropDownInput formKey="country" label="Country" items={countries} testID="country" {...props} />
        <FormikDropDownInput formKey="state" label="State" items={states} testID="state" {...props} />
        <NameFormikTextInput />
      </>
    </Formik>,
    { wrapper: AppContexts },
  );
}

test('a choice is kept, reported and no error', async () => {
  const onChangeValue = jest.fn();
  openForm({ onChangeValue });
  fireEvent.press(screen.getByTestId('country'));
  fireEvent.press(screen.getByRole('radio', { name: 'Canada' }));
  expect(onChangeValue).toHaveBeenCalledWith('CA');

  // The first press opens the list and the second closes it, which touches the field without a
  // value.
  fireEvent.press(screen.getByTestId('state'));
  fireEvent.press(screen.getByTestId('state'));
  expect(await screen.findByText('State is required')).toBeOnTheScreen();
  // By now the error of the other field has appeared, so validation has run and this absence means
  // something.
  expect(screen.queryByText('Country is required')).toBeNull();
  expect(screen.getByRole('button', { name: 'Country, Canada' })).toBeOnTheScreen();
});

test('lists that close for others leave one open at a time', async () => {
  openForm({ closeWhenOtherDropdownsOpen: true });
  fireEvent.press(screen.getByTestId('country'));
  fireEvent.press(screen.getByTestId('state'));
  expect(screen.queryByText('Canada')).toBeNull();
  expect(screen.getByText('Ohio')).toBeOnTheScreen();
  // Being closed by another list touches the field as well, so its error appears though nobody
  // pressed it again.
  expect(await screen.findByText('Country is required')).toBeOnTheScreen();

  // Focusing a text input closes the open list through the shared context, without another
  // drop-down being involved.
  fireEvent(screen.getByTestId('NameInput'), 'focus');
  expect(screen.queryByText('Ohio')).toBeNull();
  await waitFor(() => expect(screen.getByText('State is required')).toBeOnTheScreen());
});

test('other lists stay open', () => {
  openForm();
  fireEvent.press(screen.getByTestId('country'));
  fireEvent.press(screen.getByTestId('state'));
  expect(screen.getByText('Canada')).toBeOnTheScreen();
});

test('a long list is drawn bit by bit, and at once as far as the choice', () => {
  const items = Array.from({ length: 1000 }, (_, index) => ({ label: `Item ${index}`, value: String(index) }));
  openForm({ items });
  fireEvent.press(screen.getByTestId('country'));
  // With nothing chosen the first batch is 49 items: the index -1 plus 50.
  expect(screen.getAllByRole('radio').length).toBeLessThan(100);
  // Imitates a scroll to the very end, with 40 per row and a window of 160. The event is fired on
  // a row's text and climbs to the list's handler.
  const scrollToEnd = () => {
    const contentSize = { width: 300, height: 40 * screen.getAllByRole('radio').length };
    const contentOffset = { x: 0, y: contentSize.height - 160 };
    const layoutMeasurement = { width: 300, height: 160 };
    fireEvent.scroll(screen.getByText('Item 0'), { nativeEvent: { contentOffset, contentSize, layoutMeasurement } });
  };
  // The batches grow from 49 to 99, 149 and 199 items, so Item 150 appears after three scrolls.
  while (!screen.queryByText('Item 150')) scrollToEnd();
  expect(screen.queryByText('Item 900')).toBeNull();

  fireEvent.press(screen.getByText('Item 150'));
  // Reopening draws 150 + 50 = 200 items at once, so the choice is there without scrolling.
  fireEvent.press(screen.getByTestId('country'));
  expect(screen.getByRole('radio', { name: 'Item 150' })).toBeChecked();
});
