/*
 * Draws a bar with a primary and an optional secondary button, and an error toast placed above
 * them. The caller owns the error: the footer shows it while it is set, and asks for null when the
 * primary button is pressed or the toast is dismissed. The inner box hands its layout to
 * `useFooterLayout`, so that code elsewhere can tell how much the buttons cover.
 */
import { useState, type ComponentProps } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';

import { PrimaryButton } from '../buttons/PrimaryButton';
import { WrappingTextButton } from '../buttons/WrappingTextButton';
import { ErrorToast } from '../feedback/ErrorToast';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';
import { useFooterLayout } from './fixedFooterContext';

interface FooterButton {
  buttonText?: string;
  hidden?: boolean;
}
type PrimaryButtonProps = FooterButton & Omit<ComponentProps<typeof PrimaryButton>, 'children'>;
interface TextButtonProps extends FooterButton, Omit<ComponentProps<typeof WrappingTextButton>, 'children'> {
  styleVariant: 'text';
}
/**
 * `styleVariant` tells the two shapes apart: `text` means a wrapping text button, another value or
 * none means the props of a `PrimaryButton`.
 */
type SecondaryButtonProps = (PrimaryButtonProps & { styleVariant?: 'contained' | 'outlined' }) | TextButtonProps;

export interface FixedFooterProps {
  primaryButtonProps: PrimaryButtonProps;
  /** Outlined, or a text that may wrap with `styleVariant` "text". */
  secondaryButtonProps?: SecondaryButtonProps;
  /** An error that floats above the buttons until it has been read. */
  errorProps?: { error?: string | null; duration?: number; setError?: (error: string | null) => void };
  containerStyle?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  showFixedFooterShadow?: boolean;
}

/** The button bar of forms and steps. Overlays near the bottom of the screen keep clear of it. */
export function FixedFooter(props: FixedFooterProps) {
  const { primaryButtonProps, secondaryButtonProps, errorProps = {}, showFixedFooterShadow = false } = props;
  const publishHeight = useFooterLayout();
  const [presses, setPresses] = useState(0);

  /** What the last press has shown is over: the same error again is a new one. */
  const press: PrimaryButtonProps['onPress'] = (event) => {
    // The count is the toast's key, so a press mounts a new toast whose time starts over. Without
    // it, clearing and setting the same message within one press would end as no change at all.
    setPresses(presses + 1);
    // Cleared before the caller's handler runs, or an error set in that handler would be wiped at
    // once.
    errorProps.setError?.(null);
    primaryButtonProps.onPress?.(event);
  };

  return (
    <View
      style={[styles.container, showFixedFooterShadow && styles.shadow, props.containerStyle]}
      onLayout={props.onLayout}
    >
      <View style={styles.buttons} onLayout={publishHeight}>
        <ErrorToast
          key={presses}
          message={errorProps.error}
          visible={!!errorProps.error}
          duration={errorProps.duration}
          onDismiss={() => errorProps.setError?.(null)}
          wrapperStyle={styles.aboveButtons}
        />
        <PrimaryFooterButton {...primaryButtonProps} onPress={press} />
        {secondaryButtonProps ? <SecondaryFooterButton {...secondaryButtonProps} /> : null}
      </View>
    </View>
  );
}

function PrimaryFooterButton({ buttonText, hidden, ...buttonProps }: PrimaryButtonProps) {
  if (hidden) return null;
  return (
    <PrimaryButton fullWidth {...buttonProps}>
      {buttonText}
    </PrimaryButton>
  );
}

function SecondaryFooterButton({ buttonText, hidden, ...buttonProps }: SecondaryButtonProps) {
  if (hidden) return null;
  if (buttonProps.styleVariant === 'text') {
    // Taken out because it only selects the component here; the rest goes on to the text button.
    const { styleVariant: _, ...textButtonProps } = buttonProps;
    return (
      <WrappingTextButton fullWidth style={styles.secondary} {...textButtonProps}>
        {buttonText}
      </WrappingTextButton>
    );
  }
  // The caller's props come last: `contained` replaces the outlined default, and a `style`
  // replaces the top margin instead of adding to it.
  return (
    <PrimaryButton styleVariant="outlined" fullWidth style={styles.secondary} {...buttonProps}>
      {buttonText}
    </PrimaryButton>
  );
}

const styles = StyleSheet.create({
  container: { flexGrow: 1, flexDirection: 'column', alignItems: 'center', backgroundColor: '#FFFFFF' },
  shadow: { boxShadow: '0px -15px 10px rgba(0, 0, 0, 0.06)', borderTopWidth: 1, borderTopColor: COLORS.BLACK_12 },
  buttons: { width: '100%', paddingTop: SPACING.STANDARD_PAGE_VERTICAL_MARGIN, paddingBottom: SPACING.BASE },
  // The toast keeps the phone's own inset free, which the footer has done already.
  aboveButtons: { bottom: '100%', marginBottom: 10, paddingBottom: 0 },
  secondary: { marginTop: 16 },
});
