import type { FontIconProps } from '#/design/icons/fontIcon';
import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

export const BookmarkAddedIcon = ({ focused, size, color, iconStyle }: FontIconProps & { focused?: boolean }) => (
  <MaterialIcon
    name={focused ? 'bookmark' : 'bookmark-outline'}
    size={size || 28}
    color={color || COLORS.BLACK_60}
    style={iconStyle}
  />
);
