import { StyleSheet } from 'react-native';

import { FixedFooter } from '#/design/page/FixedFooter';

interface Props {
  pendingQuery: boolean;
  onNext: () => void;
  /** A text says what is missing. */
  validateAnswer: () => boolean | string;
  error: string | null;
  setError: (error: string | null) => void;
}

const ERROR_DURATION = 3000;

/** The button that sends an answer, and what stands in its way. */
export function QuestionFooter({ pendingQuery, onNext, validateAnswer, error, setError }: Props) {
  function press() {
    const validity = validateAnswer();
    if (validity === true) onNext();
    else setError(validity || 'Please select an option to continue');
  }

  return (
    <FixedFooter
      containerStyle={styles.footer}
      errorProps={{ error, setError, duration: ERROR_DURATION }}
      primaryButtonProps={{
        buttonText: 'Next',
        testID: 'QuestionNextButton',
        icon: 'arrow-right',
        contentStyle: styles.iconLast,
        disabled: pendingQuery,
        loading: pendingQuery,
        onPress: press,
      }}
    />
  );
}

const styles = StyleSheet.create({
  footer: { flexGrow: 0 },
  iconLast: { flexDirection: 'row-reverse' },
});
