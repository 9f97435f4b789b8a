/*
 * Shows an envelope that takes the theme's primary colour unless the caller gives one.
 */
import { useAppTheme } from '../theme';
import { MaterialIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function EmailIcon({ size, color, iconStyle }: GlyphIconProps) {
  const { colors } = useAppTheme();
  return <MaterialIcon name="mail" size={size || 28} color={color || colors.primary} style={iconStyle} />;
}
