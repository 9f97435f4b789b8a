import type { FontIconProps } from '#/design/icons/fontIcon';
import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

export const ShareAndroidIcon = ({ size, color, iconStyle }: FontIconProps) => (
  <MaterialIcon name="share" size={size || 24} color={color || COLORS.BLACK_60} style={iconStyle} />
);

export const ShareIosIcon = ({ color }: Pick<FontIconProps, 'color'>) => (
  <MaterialIcon name="ios-share" size={24} color={color || COLORS.BLACK_60} />
);

/** The share sign of the platform that the app runs on. */
export const ShareIcon = ShareAndroidIcon;
