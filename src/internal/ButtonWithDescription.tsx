/*
 * Draws a full-width button with an optional explanation and extra content below it, closed off by
 * a divider; the button's test ID is built from its text, so a changed text changes the ID.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { Divider } from '#/design/kit';

import { PlainText } from './PlainText';

interface Props {
  buttonText: string;
  /**
   * May return a promise, but nobody waits for it, so the handler has to deal with its own
   * failures.
   */
  onPress: () => unknown;
  description?: string;
  disabled?: boolean;
  /** Stands under the description. */
  children?: ReactNode;
}

export function ButtonWithDescription({ buttonText, onPress, description, disabled = false, children }: Props) {
  return (
    <>
      <View style={styles.block}>
        <PrimaryButton fullWidth disabled={disabled} testID={`InternalToolsButton-${buttonText}`} onPress={() => void onPress()}>
          {buttonText}
        </PrimaryButton>
        {description ? <PlainText style={styles.description}>{description}</PlainText> : null}
        {children}
      </View>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  block: { marginVertical: 10 },
  description: { marginTop: 10 },
});
