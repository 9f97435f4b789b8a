import { useField } from 'formik';

/** A field of the surrounding form. It is in error once it was touched and has an error, which may be no text. */
export function useFormField<Value>(formKey: string) {
  const [{ value }, { touched, error }, { setValue, setTouched }] = useField<Value>(formKey);
  const isInError = touched && !!error;
  const errorText = isInError && typeof error === 'string' ? error : undefined;
  return { value, isInError, errorText, setValue, setTouched };
}
