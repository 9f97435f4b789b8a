/*
 * Draws an info text and an error text, each only when it is non-empty, so both can show together
 * and neither leaves a gap.
 */
import { HelperText } from '../kitForms';

interface Props {
  info?: string;
  error?: string;
  errorTestID?: string;
}

/** The texts under a form field. */
export function FieldHelperTexts({ info, error, errorTestID }: Props) {
  return (
    <>
      {info ? <HelperText type="info">{info}</HelperText> : null}
      {error ? (
        <HelperText type="error" testID={errorTestID} accessibilityLiveRegion="polite">
          {error}
        </HelperText>
      ) : null}
    </>
  );
}
