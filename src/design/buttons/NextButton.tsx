import { StyleSheet } from 'react-native';

import type { PrimaryButtonProps } from '#/design/buttons/PrimaryButton';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';

type Props = Pick<PrimaryButtonProps, 'children' | 'disabled' | 'onPress' | 'style' | 'testID'>;

export const NextButton = ({ children = 'Next', disabled, onPress, style, testID = 'NextButton' }: Props) => (
  <PrimaryButton
    disabled={disabled}
    onPress={onPress}
    style={style}
    testID={testID}
    icon="arrow-right"
    minWidth={100}
    contentStyle={styles.content}
  >
    {children}
  </PrimaryButton>
);

const styles = StyleSheet.create({
  content: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
});
