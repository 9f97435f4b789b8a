import { View, type StyleProp, type ViewStyle } from 'react-native';

import { MaskedView } from '#/platform/maskedView';

import { AnimatedRectangle } from './AnimatedRectangle';
import { ButtonLabel } from './ButtonLabel';

interface Props {
  label: string;
  triggerAnimation: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A label that a band of colour sweeps across. Before that it is a plain one, which costs less to draw. */
export function AnimatedButtonLabel({ label, triggerAnimation, containerStyle }: Props) {
  if (!triggerAnimation) {
    return (
      <View style={containerStyle}>
        <ButtonLabel label={label} variant="plain" />
      </View>
    );
  }
  return (
    <MaskedView testID="ButtonLabelMask" mask={<ButtonLabel label={label} variant="animated" />} style={containerStyle}>
      <AnimatedRectangle trigger />
    </MaskedView>
  );
}
