import { FixedFooter, type FixedFooterProps } from './FixedFooter';
import { NEXT_BUTTON } from './nextButton';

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
        ...NEXT_BUTTON,
        testID: 'QuestionNextButton',
        loading,
        disabled: loading,
        onPress,
      }}
      errorProps={{ error, setError, duration: errorDuration }}
    />
  );
}
