/*
 * Shows an outlined eye, with a default size and colour for callers that give none.
 */
import { COLORS } from '../tokens/colors';
import { MaterialCommunityIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function EyeIcon({ size, color, iconStyle }: GlyphIconProps) {
  return (
    <MaterialCommunityIcon name="eye-outline" size={size || 28} color={color || COLORS.BLACK_60} style={iconStyle} />
  );
}
