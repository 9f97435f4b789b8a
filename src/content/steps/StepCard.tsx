import type { StyleProp, ViewStyle } from 'react-native';

import { ComplexStepCard } from './ComplexStepCard';
import { SimpleStepCard } from './SimpleStepCard';
import type { StepCardUI } from './stepCardUI';

export interface StepCardProps {
  stepCardUI: Partial<StepCardUI>;
  isFirstStep?: boolean;
  /** Laid over the frame of a complex card. */
  customStyles?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A step in the look that the server has chosen. */
export function StepCard(props: StepCardProps) {
  const { uiType } = props.stepCardUI;
  if (uiType === 'simple') return <SimpleStepCard {...props} />;
  return uiType === 'complex' ? <ComplexStepCard {...props} /> : null;
}
