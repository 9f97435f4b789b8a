import type { FontIconProps } from '#/design/icons/fontIcon';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

export const EyeIcon = ({ size, color, iconStyle }: FontIconProps) => (
  <MaterialCommunityIcon name="eye-outline" size={size || 28} color={color || COLORS.BLACK_60} style={iconStyle} />
);
