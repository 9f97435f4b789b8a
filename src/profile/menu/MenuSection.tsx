import { StyleSheet, View } from 'react-native';

import { Divider } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';

import { MenuItem } from './MenuItem';
import type { ProfileMenuItem } from './profileMenu';

export function MenuSection({ section, testID }: { section: ProfileMenuItem[]; testID: string }) {
  return (
    <View testID={testID}>
      <Divider style={styles.divider} />
      {section.map((menuItem) => (
        <MenuItem key={menuItem.testID} menuItem={menuItem} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // From edge to edge of the page.
  divider: {
    marginVertical: 8,
    marginHorizontal: -SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    backgroundColor: COLORS.BLACK_12,
  },
});
