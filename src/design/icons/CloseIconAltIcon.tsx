import type { FontIconProps } from '#/design/icons/fontIcon';
import { MaterialIcon } from '#/design/icons/fonts';

export const CloseIconAltIcon = ({ size, color, iconStyle }: FontIconProps) => (
  <MaterialIcon name="close" size={size || 24} color={color || '#000'} style={iconStyle} />
);
