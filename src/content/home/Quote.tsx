import type { LayoutChangeEvent, StyleProp, TextStyle } from 'react-native';

import { Paragraph } from '#/design/typography';

interface Props {
  quote: { quote?: string; author?: string };
  onLayout?: (event: LayoutChangeEvent) => void;
  customStyle?: StyleProp<TextStyle>;
  testID?: string;
}

export function Quote({ quote: { quote, author }, onLayout, customStyle, testID }: Props) {
  if (!quote) return null;
  return (
    <Paragraph
      size="medium"
      emphasis="medium"
      style={[{ marginTop: 16 }, customStyle]}
      onLayout={onLayout}
      testID={testID}
    >
      {`“${quote}”${author ? ` - ${author}` : ''}`}
    </Paragraph>
  );
}
