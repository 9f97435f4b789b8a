/** The icon fonts, for `fonts` only. Icons are decoration: what can be pressed carries the name they stand for. */
import { MaterialDesignIcons } from '@react-native-vector-icons/material-design-icons';
import designGlyphs from '@react-native-vector-icons/material-design-icons/glyphmaps/MaterialDesignIcons.json';
import { MaterialIcons } from '@react-native-vector-icons/material-icons';
import materialGlyphs from '@react-native-vector-icons/material-icons/glyphmaps/MaterialIcons.json';
import type { ComponentProps } from 'react';
import type { TextProps } from 'react-native';
import { Platform } from 'react-native';

export type MaterialCommunityIconName = keyof typeof designGlyphs;

export type MaterialIconName = ComponentProps<typeof MaterialIcons>['name'];

export type FontIconProps<Name> = Omit<TextProps, 'children'> & { name: Name; size?: number; color?: string };

export type ServerIconProps = FontIconProps<string | undefined> & { otherwise: MaterialIconName };

const decoration: TextProps = Platform.OS === 'web' ? { 'aria-hidden': true } : { importantForAccessibility: 'no' };

const isDesignIcon = (name: string): name is MaterialCommunityIconName => name in designGlyphs;

const isMaterialIcon = (name?: string): name is MaterialIconName => name !== undefined && name in materialGlyphs;

/** Keeps the place of an icon while a browser still fetches the font. */
const place = (size = 24) => ({ minWidth: size });

/** The app's main icon font. Names come from server content too: one that it lacks leaves its place empty. */
export const MaterialCommunityIcon = ({ name, size, style, ...icon }: FontIconProps<string>) => (
  <MaterialDesignIcons
    {...decoration}
    {...icon}
    name={isDesignIcon(name) ? name : 'blank'}
    size={size}
    style={[place(size), style]}
  />
);

export const MaterialIcon = ({ size, style, ...icon }: FontIconProps<MaterialIconName>) => (
  <MaterialIcons {...decoration} {...icon} size={size} style={[place(size), style]} />
);

/** For names from server content: `otherwise` takes the place of one that the font lacks. */
export const ServerMaterialIcon = ({ name, otherwise, ...icon }: ServerIconProps) => (
  <MaterialIcon {...icon} name={isMaterialIcon(name) ? name : otherwise} />
);
