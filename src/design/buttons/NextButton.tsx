/*
 * Presets the primary button with an arrow after the label and a narrower minimum width of 100.
 */
import { StyleSheet } from 'react-native';

import { PrimaryButton, type PrimaryButtonProps } from './PrimaryButton';

type Props = Pick<PrimaryButtonProps, 'children' | 'disabled' | 'onPress' | 'style' | 'testID'>;

export function NextButton({ children = 'Next', disabled, onPress, style, testID = 'NextButton' }: Props) {
  return (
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
}

/**
 * Button looks for "row-reverse" to swap the icon's margins, so the direction must stay in
 * contentStyle. The free space goes between label and arrow.
 */
const styles = StyleSheet.create({
  content: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
});
