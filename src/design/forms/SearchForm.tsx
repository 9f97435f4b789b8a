/*
 * Shows a single search field whose text belongs to the caller: typing goes out through
 * `setDebouncableSearchQuery` and comes back as `debouncableSearchQuery`. The Formik form around
 * it gives the field a form to belong to and turns the return key into a submit. That submit hands
 * the caller's current text to `forceUpdateQuery`, if there is one, without waiting for a
 * debounce.
 */
import { Formik } from 'formik';

import { TextInputIcon } from '../kitForms';
import { COLORS } from '../tokens/colors';
import { FormikTextInput, type FormikTextInputProps } from './FormikTextInput';

interface Props extends Pick<
  FormikTextInputProps,
  'placeholder' | 'textContentType' | 'autoComplete' | 'autoFocusOnBlank' | 'disabled' | 'testID'
> {
  label?: string;
  /** The text shown; it lives with the caller, which debounces it. */
  debouncableSearchQuery: string;
  setDebouncableSearchQuery: (text: string) => void;
  /** Searches at once: the return key calls it. */
  forceUpdateQuery?: (text: string) => void;
  /**
   * Puts a spinner in the place of the clear button.
   */
  isLoading?: boolean;
}

export function SearchForm({
  label = '',
  placeholder = '',
  testID = 'SearchQueryInput',
  debouncableSearchQuery,
  setDebouncableSearchQuery,
  forceUpdateQuery,
  isLoading = false,
  ...inputProps
}: Props) {
  // The submit handler reads the prop and not Formik's values, so the search gets the text that
  // the caller holds.
  return (
    <Formik initialValues={{ searchQuery: '' }} onSubmit={() => forceUpdateQuery?.(debouncableSearchQuery)}>
      {({ submitForm }) => (
        <FormikTextInput
          formKey="searchQuery"
          label={label}
          accessibilityLabel={label || placeholder || 'Search'}
          placeholder={placeholder}
          testID={testID}
          value={debouncableSearchQuery}
          onChangeText={setDebouncableSearchQuery}
          returnKeyType="search"
          onDone={submitForm}
          textColor={COLORS.BLACK_87}
          placeholderTextColor={COLORS.DARK_GRAY}
          left={<TextInputIcon icon="magnify" accessibilityLabel="Search" />}
          rightIconType={isLoading ? 'spinner' : 'clearInput'}
          rightIconIsVisible={debouncableSearchQuery !== ''}
          rightIconTestID="SearchQueryInputClearButton"
          {...inputProps}
        />
      )}
    </Formik>
  );
}
