import { setNestedObjectValues, useFormikContext } from 'formik';
import { useState, type RefObject } from 'react';
import { Keyboard, type ScrollView } from 'react-native';

import { focusErrorOrSubmit, type FieldLayouts, type InputRefs } from '#/design/forms/focusError';
import { FixedFooter } from '#/design/page/FixedFooter';
import { NEXT_BUTTON } from '#/design/page/nextButton';

interface Props {
  fieldOrder: readonly string[];
  inputs: InputRefs;
  /** Where the pickers stand, and the page that they stand in. */
  fieldLayouts?: () => FieldLayouts;
  page?: RefObject<ScrollView | null>;
  disabled?: boolean;
  loading?: boolean;
  testID?: string;
  onPress?: () => void;
}

const ERROR_DURATION_MS = 5000;

/** "Next" under the fields of a form: submits it, or leads to the first field that is in error. */
export function FormNextFooter({ fieldOrder, inputs, fieldLayouts, page, onPress, ...button }: Props) {
  const form = useFormikContext<Record<string, unknown>>();
  const [error, setError] = useState<string | null>(null);

  function press() {
    onPress?.();
    Keyboard.dismiss();
    // Errors show under the fields that were touched: without this, one that nobody has opened would stay silent.
    if (!form.isValid) void form.setTouched(setNestedObjectValues(form.values, true), false);
    focusErrorOrSubmit(form, fieldOrder, inputs, fieldLayouts?.(), page, (message) => setError(String(message)));
  }

  return (
    <FixedFooter
      primaryButtonProps={{
        ...NEXT_BUTTON,
        testID: 'NextButton',
        onPress: press,
        ...button,
      }}
      errorProps={{ error, setError, duration: ERROR_DURATION_MS }}
    />
  );
}
