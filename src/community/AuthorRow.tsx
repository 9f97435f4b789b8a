/*
 * Lays out the head of a post or comment: picture, name and a line below it at the left, a menu at
 * the right. The caller supplies that line and the menu.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import Avatar from './Avatar';
import { shownName } from './shownName';
import { Label } from './text/communityText';

interface Props {
  author: { name?: string; profilePictureUrl?: string };
  /** Under the name. */
  children: ReactNode;
  /** At the right. */
  menu: ReactNode;
  /**
   * Applied after the row's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
}

/** Who wrote something, and when. */
export function AuthorRow({ author: { name, profilePictureUrl }, children, menu, style }: Props) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.author}>
        <Avatar uri={profilePictureUrl} name={name} />
        <View style={styles.texts}>
          <Label numberOfLines={1}>{shownName(name)}</Label>
          {children}
        </View>
      </View>
      {menu}
    </View>
  );
}

/**
 * `flex: 1` gives the author the width that the menu leaves, so a long name is cut short.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  author: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1 },
});
