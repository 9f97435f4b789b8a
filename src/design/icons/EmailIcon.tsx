import type { FontIconProps } from '#/design/icons/fontIcon';
import { MaterialIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';

export const EmailIcon = ({ size, color, iconStyle }: FontIconProps) => {
  const { colors } = useAppTheme();
  return <MaterialIcon name="mail" size={size || 28} color={color || colors.primary} style={iconStyle} />;
};
