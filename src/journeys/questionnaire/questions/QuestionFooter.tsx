import { StyleSheet } from 'react-native';

import { NextFooter } from '#/design/page/NextFooter';

interface Props {
  pendingQuery: boolean;
  onNext: () => void;
  /** A text says what is missing. */
  validateAnswer: () => boolean | string;
  error: string | null;
  setError: (error: string | null) => void;
}

/** The button that sends an answer, and what stands in its way. */
export function QuestionFooter({ pendingQuery, onNext, validateAnswer, error, setError }: Props) {
  function press() {
    const validity = validateAnswer();
    if (validity === true) onNext();
    else setError(validity || 'Please select an option to continue');
  }

  return (
    <NextFooter
      containerStyle={styles.footer}
      loading={pendingQuery}
      error={error}
      setError={setError}
      errorDuration={3000}
      onPress={press}
    />
  );
}

const styles = StyleSheet.create({ footer: { flexGrow: 0 } });
