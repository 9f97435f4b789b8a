import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { SectionButton } from '#/design/buttons/SectionButton';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';

import { CompareTreatments } from './CompareTreatments';
import { StepEnd } from './StepEnd';
import type { TreatmentOptionsPage } from './treatmentPath';

interface Props {
  colorStart?: string;
  colorEnd?: string;
  description?: string;
  showArrow?: boolean;
  afterArrowText?: string;
  options?: TreatmentOptionsPage[];
  onOptionsPress: (option: TreatmentOptionsPage) => void;
}

/** A step at which people choose among several ways. */
export function TreatmentOptionsStep({ colorStart = 'red', colorEnd = 'blue', options = [], ...props }: Props) {
  return (
    <View>
      <LinearGradient colors={[colorStart, colorEnd]} start={LEFT} end={RIGHT} style={styles.panel}>
        <BodyLarge>{props.description}</BodyLarge>
        <CompareTreatments treatmentSets={options} style={styles.agent} />
        {options.map((option, index) => (
          <SectionButton
            key={`${option.linkLabel}-${index}`}
            isLegacy
            label={option.linkLabel}
            onPress={() => props.onOptionsPress(option)}
            testID="TreatmentOptionButton"
          />
        ))}
      </LinearGradient>
      <StepEnd color={colorEnd} showArrow={props.showArrow} afterArrowText={props.afterArrowText} />
    </View>
  );
}

export const LEFT = { x: 0, y: 0 };
export const RIGHT = { x: 1, y: 0 };

const styles = StyleSheet.create({
  panel: { padding: SPACING.SMALL, borderRadius: RADIUS.STANDARD },
  agent: { marginTop: SPACING.SMALL },
});
