import { Children } from 'react';
import { StyleSheet, View } from 'react-native';

import { ResponsiveImage } from '../ResponsiveImage';
import { SPACING } from '../tokens/spacing';
import { TitleLarge } from '../typography';
import { BACK_BUTTON_HEIGHT, BackButton } from './BackButton';
import type { StandardPageProps } from './StandardPage';

/** With a title of one line. */
export const HEADER_HEIGHT = BACK_BUTTON_HEIGHT + 2 * SPACING.STANDARD_PAGE_VERTICAL_MARGIN;

/** Back button, title and right-hand elements. Without a back action or elements there is no header at all. */
export function StandardPageHeader(props: StandardPageProps) {
  const { onBack, enableHeaderPadding = false } = props;
  const rightElements = Children.toArray(props.navBarChildren);
  if (!onBack && rightElements.length === 0 && !enableHeaderPadding) return null;

  const padding = {
    paddingHorizontal: props.disableHorizontalPadding ? 0 : SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingVertical: props.disableHeaderVerticalMargins ? 0 : SPACING.STANDARD_PAGE_VERTICAL_MARGIN,
  };
  return (
    <View style={[styles.row, padding, props.headerStyle]} onLayout={props.onStandardPageHeaderLayoutEvent}>
      <View style={[styles.slot, enableHeaderPadding && styles.emptySlot]}>
        {onBack ? <BackButton backIcon={props.backIcon} tintColor={props.backButtonColor} onPress={onBack} /> : null}
      </View>
      <View style={[styles.slot, styles.centre, props.navBarStyle]}>
        <HeaderTitle {...props} />
      </View>
      <View style={styles.slot}>{rightElements}</View>
    </View>
  );
}

export function HeaderTitle({ navBarImage, navBarTitle }: StandardPageProps) {
  if (navBarImage) {
    return <ResponsiveImage source={{ uri: navBarImage.source }} style={[styles.image, navBarImage.style]} />;
  }
  if (typeof navBarTitle !== 'string') return navBarTitle;
  return (
    <View accessible accessibilityRole="header" style={styles.titleBox}>
      {/* The second line is for names of medicines, and for large text. */}
      <TitleLarge testID="StandardPageNavBarTitle" numberOfLines={2} style={styles.title}>
        {navBarTitle}
      </TitleLarge>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  slot: { flexDirection: 'row', alignItems: 'center' },
  emptySlot: { height: BACK_BUTTON_HEIGHT },
  centre: { flex: 1, justifyContent: 'center' },
  image: { height: 40, width: '50%' },
  titleBox: { flexShrink: 1, marginHorizontal: 8 },
  title: { fontSize: 20, textAlign: 'center' },
});
