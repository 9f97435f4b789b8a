import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { COLORS } from '../tokens/colors';
import { MaterialCommunityIcon } from './fonts';
import { ICON_KEY_TO_SVG_PATH } from './iconPaths';

export { ICON_KEY_TO_SVG_PATH };

type GoogleFontsIconKey = keyof typeof ICON_KEY_TO_SVG_PATH;

export const GOOGLE_FONTS_ICON_KEYS = Object.keys(ICON_KEY_TO_SVG_PATH) as GoogleFontsIconKey[];

/** Whether a key names one of the glyphs that the app itself stores. */
export function isGoogleFontsIconKey(key?: string): key is GoogleFontsIconKey {
  return GOOGLE_FONTS_ICON_KEYS.some((known) => known === key);
}

interface IconBySvgPathProps {
  svgPath?: string;
  viewBox?: string;
  iconSize?: number;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function IconBySvgPath({
  svgPath,
  viewBox = '0 -960 960 960',
  iconSize = 24,
  iconColor = COLORS.DARK_GRAY,
  style,
}: IconBySvgPathProps) {
  return (
    <Svg width={iconSize} height={iconSize} viewBox={viewBox} style={style}>
      <Path d={svgPath} fill={iconColor} />
    </Svg>
  );
}

export function IconByGoogleFontsKey({
  iconKey,
  ...icon
}: Pick<IconBySvgPathProps, 'iconSize' | 'iconColor' | 'style'> & { iconKey: GoogleFontsIconKey }) {
  return <IconBySvgPath svgPath={ICON_KEY_TO_SVG_PATH[iconKey]} {...icon} />;
}

interface IconByKeyProps {
  /** The key of a stored glyph, or else the name of a glyph of the main icon font. */
  iconKey?: string;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/** The icon that server content or a screen names by its key. */
export function IconByKey({ iconKey, size = 24, color = COLORS.DARK_GRAY, style }: IconByKeyProps) {
  if (!iconKey) return null;
  return isGoogleFontsIconKey(iconKey) ? (
    <IconByGoogleFontsKey iconKey={iconKey} iconSize={size} iconColor={color} />
  ) : (
    <MaterialCommunityIcon name={iconKey} size={size} color={color} style={style} />
  );
}
