/*
 * Renders the text inputs inside real Formik forms and drives them as a user would, by focus,
 * typing, the return key and the icon buttons. `AppContexts` wraps each render to supply the app's
 * contexts. Formik validates and submits asynchronously, so what follows from either is awaited
 * with `findBy` or `waitFor`, while the effects of plain events are checked at once.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Formik } from 'formik';
import { useRef, useState } from 'react';
import { TextInput } from 'react-native';
import { object, string } from 'yup';

import { AppContexts } from '../testing';
import { EmailFormikTextInput } from './EmailFormikTextInput';
import type { TextInputHandle } from './FormikTextInput';
import { NameFormikTextInput } from './NameFormikTextInput';
import { PasswordFormikTextInput } from './PasswordFormikTextInput';
import { SearchForm } from './SearchForm';

const schema = object({ name: string().required('Name is required'), email: string().required('Email is required') });

// `validateOnMount` makes the missing name an error from the start, so the check after the focus
// proves that it is being untouched that hides the message, not a lack of errors.
test('a field shows its error once it was left, or cleared', async () => {
  render(
    <Formik initialValues={{ name: '', email: 'ada@example.com' }} validationSchema={schema} validateOnMount onSubmit={jest.fn()}>
      <>
        <NameFormikTextInput />
        <EmailFormikTextInput />
      </>
    </Formik>,
    { wrapper: AppContexts },
  );
  const name = screen.getByTestId('NameInput');
  fireEvent(name, 'focus');
  expect(screen.queryByText('Name is required')).toBeNull();
  fireEvent(name, 'blur');
  expect(await screen.findByText('Name is required')).toBeOnTheScreen();

  // The email was never focused or left, so clearing alone must be enough to show its error.
  fireEvent.press(screen.getByTestId('EmailClearButton'));
  expect(await screen.findByText('Email is required')).toBeOnTheScreen();
  // With nothing left to clear, the button goes away.
  expect(screen.queryByTestId('EmailClearButton')).toBeNull();
});

test('the return key leads through the form', () => {
  const submit = jest.fn();
  // Spies on the prototype, as the refs lead to inputs that don't exist yet. `mockClear` drops
  // calls counted earlier, should the method have been spied on before.
  const focus = jest.spyOn(TextInput.prototype, 'focus').mockClear();
  function Form() {
    const emailRef = useRef<TextInputHandle>(null);
    return (
      <Formik initialValues={{}} onSubmit={jest.fn()}>
        <>
          <NameFormikTextInput nextInputRef={emailRef} />
          <EmailFormikTextInput inputRef={emailRef} onDone={submit} />
        </>
      </Formik>
    );
  }
  render(<Form />, { wrapper: AppContexts });
  // A field with a `nextInputRef` offers "next" and passes the focus on; the last one, which has
  // none, offers "done" and calls `onDone`.
  expect(screen.getByTestId('NameInput').props.returnKeyType).toBe('next');
  fireEvent(screen.getByTestId('NameInput'), 'submitEditing');
  expect(focus).toHaveBeenCalledTimes(1);

  expect(screen.getByTestId('EmailInput').props.returnKeyType).toBe('done');
  fireEvent(screen.getByTestId('EmailInput'), 'submitEditing');
  expect(submit).toHaveBeenCalledTimes(1);
});

test('a password is hidden until revealed, and its rules are ticked one by one', async () => {
  const signIn = jest.fn();
  render(
    <Formik initialValues={{ password: '' }} onSubmit={jest.fn()}>
      <PasswordFormikTextInput
        showPasswordRules
        useBiometricAuth
        availableBiometryType="Fingerprint"
        biometricsLoginCallback={signIn}
      />
    </Formik>,
    { wrapper: AppContexts },
  );
  const password = screen.getByTestId('PasswordInput');
  fireEvent.press(screen.getByTestId('BiometricLoginButton'));
  expect(signIn).toHaveBeenCalledTimes(1);

  // Collects the labels of the ticked rules in the order shown. The pattern is tied to the end of
  // the label, so only a label that closes with ": met" counts.
  const metRules = () => screen.queryAllByLabelText(/: met$/).map((rule) => rule.props.accessibilityLabel);
  fireEvent.changeText(password, 'abc');
  // "abc" has a lowercase letter, but no number, no uppercase letter and fewer than 8 characters.
  // "Abcdefg1" has exactly 8 and meets all four rules.
  await waitFor(() => expect(metRules()).toEqual(['Lowercase character: met']));
  fireEvent.changeText(password, 'Abcdefg1');
  await waitFor(() => expect(metRules()).toHaveLength(4));

  expect(password.props.secureTextEntry).toBe(true);
  fireEvent.press(screen.getByTestId('PasswordRevealButton'));
  // Looks the input up again, so that the check reads the props after the reveal.
  expect(screen.getByTestId('PasswordInput').props.secureTextEntry).toBe(false);
});

test('a search field shows the text of its caller and searches at once with the return key', async () => {
  const search = jest.fn();
  // Plays the caller: it owns the query, so typing shows up only if the field reports it and then
  // displays what comes back.
  function Search({ isLoading = false }) {
    const [query, setQuery] = useState('tam');
    return (
      <SearchForm
        debouncableSearchQuery={query}
        setDebouncableSearchQuery={setQuery}
        forceUpdateQuery={search}
        isLoading={isLoading}
      />
    );
  }
  const { rerender } = render(<Search />, { wrapper: AppContexts });
  const input = screen.getByTestId('SearchQueryInput');
  fireEvent.changeText(input, 'tamoxifen');
  fireEvent(input, 'submitEditing');
  // Waits because Formik validates before it calls `onSubmit`. The search must get the new text,
  // not the "tam" of the first render.
  await waitFor(() => expect(search).toHaveBeenCalledWith('tamoxifen'));

  fireEvent.press(screen.getByTestId('SearchQueryInputClearButton'));
  expect(screen.getByTestId('SearchQueryInput').props.value).toBe('');
  expect(screen.queryByTestId('SearchQueryInputClearButton')).toBeNull();

  // The rerender keeps the state of `Search`, so the query is still empty here: the spinner shows
  // even where the clear button would not.
  rerender(<Search isLoading />);
  expect(await screen.findByLabelText('Loading')).toBeOnTheScreen();
});
