import { StyleSheet } from 'react-native';

import { FixedFooter, type FixedFooterProps } from './FixedFooter';

interface Props extends Pick<FixedFooterProps, 'containerStyle'> {
  /** An answer is being saved. */
  loading: boolean;
  error: string | null;
  setError: (error: string | null) => void;
  errorDuration?: number;
  onPress: () => void;
}

/** The way on from a question, and what stands in it. */
export function NextFooter({ loading, error, setError, errorDuration = 5000, onPress, containerStyle }: Props) {
  return (
    <FixedFooter
      containerStyle={containerStyle}
      primaryButtonProps={{
        buttonText: 'Next',
        testID: 'QuestionNextButton',
        icon: 'arrow-right',
        contentStyle: styles.iconLast,
        loading,
        disabled: loading,
        onPress,
      }}
      errorProps={{ error, setError, duration: errorDuration }}
    />
  );
}

const styles = StyleSheet.create({ iconLast: { flexDirection: 'row-reverse' } });
