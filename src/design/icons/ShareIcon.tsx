import { COLORS } from '../tokens/colors';
import { MaterialIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function ShareAndroidIcon({ size, color, iconStyle }: GlyphIconProps) {
  return <MaterialIcon name="share" size={size || 24} color={color || COLORS.BLACK_60} style={iconStyle} />;
}

export function ShareIosIcon({ color }: Pick<GlyphIconProps, 'color'>) {
  return <MaterialIcon name="ios-share" size={24} color={color || COLORS.BLACK_60} />;
}

/** The share sign of the platform that the app runs on. */
export const ShareIcon = ShareAndroidIcon;
