import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { ICON_KEY_TO_SVG_PATH } from '#/design/icons/iconPaths';
import { COLORS } from '#/design/tokens/colors';

export { ICON_KEY_TO_SVG_PATH };

type GoogleFontsIconKey = keyof typeof ICON_KEY_TO_SVG_PATH;

export const GOOGLE_FONTS_ICON_KEYS = Object.keys(ICON_KEY_TO_SVG_PATH) as GoogleFontsIconKey[];

/** Whether a key names one of the glyphs that the app itself stores. */
export const isGoogleFontsIconKey = (key?: string): key is GoogleFontsIconKey =>
  GOOGLE_FONTS_ICON_KEYS.some((known) => known === key);

type IconBySvgPathProps = {
  svgPath?: string;
  viewBox?: string;
  iconSize?: number;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
};

export const IconBySvgPath = ({
  svgPath,
  viewBox = '0 -960 960 960',
  iconSize = 24,
  iconColor = COLORS.DARK_GRAY,
  style,
}: IconBySvgPathProps) => (
  <Svg width={iconSize} height={iconSize} viewBox={viewBox} style={style}>
    <Path d={svgPath} fill={iconColor} />
  </Svg>
);

export const IconByGoogleFontsKey = ({
  iconKey,
  ...icon
}: Pick<IconBySvgPathProps, 'iconSize' | 'iconColor' | 'style'> & { iconKey: GoogleFontsIconKey }) => (
  <IconBySvgPath svgPath={ICON_KEY_TO_SVG_PATH[iconKey]} {...icon} />
);

type IconByKeyProps = {
  /** The key of a stored glyph, or else the name of a glyph of the main icon font. */
  iconKey?: string;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
};

/** The icon that server content or a screen names by its key. */
export const IconByKey = ({ iconKey, size = 24, color = COLORS.DARK_GRAY, style }: IconByKeyProps) => {
  if (!iconKey) return null;
  return isGoogleFontsIconKey(iconKey) ? (
    <IconByGoogleFontsKey iconKey={iconKey} iconSize={size} iconColor={color} />
  ) : (
    <MaterialCommunityIcon name={iconKey} size={size} color={color} style={style} />
  );
};
