import type { RefObject } from 'react';
import type { LayoutRectangle, ScrollView } from 'react-native';

type FormErrors = Record<string, unknown>;

/** Field name to the ref of its text input. */
export type InputRefs = Partial<Record<string, RefObject<{ focus: () => void } | null>>>;

/** Field name to the last layout of its picker or check box. */
export type FieldLayouts = Partial<Record<string, LayoutRectangle>>;

/** Moves the user to the first invalid field of `fieldOrder` and returns that field's error. */
export function focusError(
  errors: FormErrors,
  fieldOrder: readonly string[],
  inputRefs: InputRefs,
  fieldLayouts: FieldLayouts = {},
  scrollViewRef?: RefObject<ScrollView | null>,
): unknown {
  const field = fieldOrder.find((name) => errors[name] && (inputRefs[name] || fieldLayouts[name]));
  if (!field) return undefined;

  const input = inputRefs[field]?.current;
  const layout = fieldLayouts[field];
  if (input) input.focus();
  else if (layout) scrollViewRef?.current?.scrollTo({ x: layout.x, y: layout.y, animated: true });
  return errors[field];
}

/** Moves the user to the first invalid field, or submits the form when no error is known. */
export function focusErrorOrSubmit(
  form: { errors: FormErrors; submitForm: () => unknown },
  fieldOrder: readonly string[],
  inputRefs: InputRefs,
  fieldLayouts?: FieldLayouts,
  scrollViewRef?: RefObject<ScrollView | null>,
  onError?: (message: unknown) => void,
) {
  if (Object.keys(form.errors).length === 0) return form.submitForm();
  const message = focusError(form.errors, fieldOrder, inputRefs, fieldLayouts, scrollViewRef);
  if (message) onError?.(message);
}
