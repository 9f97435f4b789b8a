/*
 * Shows a filled bookmark when `focused` and an outlined one otherwise. A missing size or colour,
 * but also 0 or '', falls back to the default.
 */
import { COLORS } from '../tokens/colors';
import { MaterialIcon } from './fonts';
import type { GlyphIconProps } from './glyphIconProps';

export function BookmarkAddedIcon({ focused, size, color, iconStyle }: GlyphIconProps & { focused?: boolean }) {
  return (
    <MaterialIcon
      name={focused ? 'bookmark' : 'bookmark-outline'}
      size={size || 28}
      color={color || COLORS.BLACK_60}
      style={iconStyle}
    />
  );
}
