/*
 * Shows a cross in an outlined circle, at size 28 and in a muted black unless told otherwise.
 */
import { COLORS } from '../tokens/colors';
import { MaterialCommunityIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function CloseCircleIcon({ size, color, iconStyle }: GlyphIconProps) {
  return (
    <MaterialCommunityIcon
      name="close-circle-outline"
      size={size || 28}
      color={color || COLORS.BLACK_60}
      style={iconStyle}
    />
  );
}
