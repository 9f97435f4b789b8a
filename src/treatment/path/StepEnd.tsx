import { StyleSheet, View } from 'react-native';

import { StepArrow } from '#/design/buttons/StepArrow';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';

interface Props {
  color: string;
  showArrow?: boolean;
  afterArrowText?: string;
}

/** Leads from one step of the path to the next. */
export function StepEnd({ color, showArrow = true, afterArrowText }: Props) {
  return (
    <>
      {showArrow ? <StepArrow color={color} /> : <View style={styles.gap} />}
      {afterArrowText ? <BodyLarge style={styles.text}>{afterArrowText}</BodyLarge> : null}
    </>
  );
}

const styles = StyleSheet.create({
  gap: { height: SPACING.SMALL },
  text: { marginVertical: SPACING.TINY, textAlign: 'center' },
});
