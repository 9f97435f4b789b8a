/*
 * Shows a plain cross, by default smaller than its sibling icons and fully black.
 */
import { MaterialIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function CloseIconAltIcon({ size, color, iconStyle }: GlyphIconProps) {
  return <MaterialIcon name="close" size={size || 24} color={color || '#000'} style={iconStyle} />;
}
