import type { ComponentProps } from 'react';

import { Button, FONT_MULTIPLIER } from '#/design/kit';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

type Props = Omit<ComponentProps<typeof Button>, 'mode'>;

export const TextButton = ({ uppercase = false, labelStyle, ...button }: Props) => (
  <Button
    maxFontSizeMultiplier={FONT_MULTIPLIER}
    hitSlop={6}
    {...button}
    mode="text"
    uppercase={uppercase}
    labelStyle={scaledTextStyle([TEXT_STYLES.LABEL_LARGE, labelStyle])}
  />
);
