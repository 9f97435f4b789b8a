import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { Divider, Text } from '#/design/kit';

interface Props {
  buttonText: string;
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
        {description ? <Text style={styles.description}>{description}</Text> : null}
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
