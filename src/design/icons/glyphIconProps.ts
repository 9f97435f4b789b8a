import type { StyleProp, TextStyle } from 'react-native';

/** What the icons drawn from a font take; an empty value counts as none. */
export interface GlyphIconProps {
  size?: number;
  color?: string;
  iconStyle?: StyleProp<TextStyle>;
}
