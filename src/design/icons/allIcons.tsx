/** The icon fonts, for `fonts` only. Icons are decoration: what can be pressed carries the name they stand for. */
import { MaterialDesignIcons } from '@react-native-vector-icons/material-design-icons';
import designGlyphs from '@react-native-vector-icons/material-design-icons/glyphmaps/MaterialDesignIcons.json';
import { MaterialIcons } from '@react-native-vector-icons/material-icons';
import materialGlyphs from '@react-native-vector-icons/material-icons/glyphmaps/MaterialIcons.json';
import type { ComponentProps } from 'react';
import { Platform, type TextProps } from 'react-native';

export type MaterialCommunityIconName = keyof typeof designGlyphs;

export type MaterialIconName = ComponentProps<typeof MaterialIcons>['name'];

export interface FontIconProps<Name> extends Omit<TextProps, 'children'> {
  name: Name;
  size?: number;
  color?: string;
}

export interface ServerIconProps extends FontIconProps<string | undefined> {
  otherwise: MaterialIconName;
}

const decoration: TextProps = Platform.OS === 'web' ? { 'aria-hidden': true } : { importantForAccessibility: 'no' };

const isDesignIcon = (name: string): name is MaterialCommunityIconName => name in designGlyphs;

const isMaterialIcon = (name?: string): name is MaterialIconName => name !== undefined && name in materialGlyphs;

/** Keeps the place of an icon while a browser still fetches the font. */
const place = (size = 24) => ({ minWidth: size });

/** The app's main icon font. Names come from server content too: one that it lacks leaves its place empty. */
export function MaterialCommunityIcon({ name, size, style, ...icon }: FontIconProps<string>) {
  return (
    <MaterialDesignIcons
      {...decoration}
      {...icon}
      name={isDesignIcon(name) ? name : 'blank'}
      size={size}
      style={[place(size), style]}
    />
  );
}

export function MaterialIcon({ size, style, ...icon }: FontIconProps<MaterialIconName>) {
  return <MaterialIcons {...decoration} {...icon} size={size} style={[place(size), style]} />;
}

/** For names from server content: `otherwise` takes the place of one that the font lacks. */
export function ServerMaterialIcon({ name, otherwise, ...icon }: ServerIconProps) {
  return <MaterialIcon {...icon} name={isMaterialIcon(name) ? name : otherwise} />;
}
