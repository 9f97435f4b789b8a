import { Children, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '#/design/page/BackButton';
import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';
import { HeaderTitle } from '#/design/page/StandardPageHeader';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';

interface Props extends Omit<StandardPageProps, 'drawHeader'> {
  /** How far the page's own list is scrolled; without it the header is there from the start. */
  scrollY?: Animated.Value;
}

/** The offsets between which the header fades in. */
const FADE_START = 20;
const FADE_END = { withNotch: 80, withoutNotch: 120 };

/** A page that opens with a large picture: only the back button lies over it, until scrolling brings in the header. */
export function StandardPageWithAnimatedHeader({ scrollY, ...page }: Props) {
  return <StandardPage {...page} drawHeader={(onBack) => <FadingHeader {...page} scrollY={scrollY} onBack={onBack} />} />;
}

function FadingHeader({ scrollY, onBack, ...page }: Props) {
  const { top } = useSafeAreaInsets();
  const [rowHeight, setRowHeight] = useState(0);
  const rightElements = Children.toArray(page.navBarChildren);
  const hasRow = Boolean(onBack || page.enableHeaderPadding) || rightElements.length > 0;
  const opacity = scrollY?.interpolate({
    inputRange: [FADE_START, top === 0 ? FADE_END.withoutNotch : FADE_END.withNotch],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });

  return (
    <>
      {onBack ? (
        <View style={[styles.back, { top, height: rowHeight }]}>
          <BackButton backIcon={page.backIcon} tintColor={page.backButtonColor} onPress={onBack} />
        </View>
      ) : null}
      <Animated.View testID="FadingHeader" style={[styles.bar, { opacity, paddingTop: top }]}>
        {hasRow ? (
          <View
            onLayout={(event) => {
              setRowHeight(event.nativeEvent.layout.height);
              page.onStandardPageHeaderLayoutEvent?.(event);
            }}
            style={[
              styles.row,
              !page.disableHorizontalPadding && styles.sides,
              page.disableHeaderVerticalMargins && styles.noBottom,
              page.headerStyle,
            ]}
          >
            <View style={styles.spacer} />
            <View style={[styles.title, page.navBarStyle]}>
              <HeaderTitle {...page} />
            </View>
            {rightElements}
          </View>
        ) : null}
        {page.subHeaderComponent}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.BLACK_12,
    backgroundColor: COLORS.WHITE,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: SPACING.STANDARD_PAGE_VERTICAL_MARGIN },
  sides: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  noBottom: { paddingBottom: 0 },
  spacer: { width: 16 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', left: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING, zIndex: 1, justifyContent: 'center' },
});
