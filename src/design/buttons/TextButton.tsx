import type { ComponentProps } from 'react';

import { Button, FONT_MULTIPLIER } from '../kit';
import { scaledTextStyle } from '../scaledTextStyle';
import { TEXT_STYLES } from '../tokens/textStyles';

type Props = Omit<ComponentProps<typeof Button>, 'mode'>;

export function TextButton({ uppercase = false, labelStyle, ...button }: Props) {
  return (
    <Button
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      hitSlop={6}
      {...button}
      mode="text"
      uppercase={uppercase}
      labelStyle={scaledTextStyle([TEXT_STYLES.LABEL_LARGE, labelStyle])}
    />
  );
}
