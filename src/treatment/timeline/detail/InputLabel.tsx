import type { StyleProp, TextStyle } from 'react-native';

import { Label, Paragraph } from '#/design/typography';

interface Props {
  text: string;
  isActive: boolean;
  hasValue: boolean;
  labelStyle?: StyleProp<TextStyle>;
}

/** The name of a field: small above what it holds, and in its place while it is empty. */
export function InputLabel({ text, isActive, hasValue, labelStyle }: Props) {
  if (!isActive && !hasValue) {
    return (
      <Paragraph size="medium" emphasis="medium">
        {text}
      </Paragraph>
    );
  }
  return (
    <Label size="xSmall" emphasis={isActive ? 'primary' : 'medium'} style={labelStyle}>
      {text}
    </Label>
  );
}
