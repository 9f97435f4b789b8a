import { FlatList, StyleSheet, View, type ListRenderItem } from 'react-native';

import { ActivityIndicator } from '#/design/kit';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { useAppTheme } from '#/design/theme';
import { SPACING } from '#/design/tokens/spacing';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useCreatePageVisitEvent } from '#/navigation/actions/actionableEvents';

import { BaseInterfaceComponent } from '../elements/BaseInterfaceComponent';
import type { InterfaceElement } from '../elements/interfaceElement';
import { ErrorView } from '../home/sectionFrame';
import { newsKey, useNewsInfiniteQuery } from './newsService';

/** An endless list of articles. */
export function News() {
  const { data, isLoadingOrRefetching, isError, loadMore, refetch } = useNewsInfiniteQuery();
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });
  const { colors } = useAppTheme();
  useCreatePageVisitEvent('news', 'index', []);

  const renderItem: ListRenderItem<InterfaceElement> = ({ item, index }) => (
    <View style={styles.sides}>
      <BaseInterfaceComponent
        element={item}
        isFirst={index === 0}
        isLast={index === data.length - 1}
        testID={`NewsCard${index}`}
      />
    </View>
  );

  return (
    <StandardPage testID="NewsScreen" disableScroll disableTopPadding disableHorizontalPadding hasJourneyTracker>
      <FlatList
        testID="NewsList"
        data={data}
        renderItem={renderItem}
        keyExtractor={newsKey}
        initialNumToRender={10}
        maxToRenderPerBatch={20}
        updateCellsBatchingPeriod={50}
        windowSize={10}
        removeClippedSubviews
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        onScroll={onScroll}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            <JourneyTrackerForNonProfile
              routeName="News"
              containerStyle={[COMMON_JOURNEY_TRACKER_CONTAINER_STYLE, styles.sides]}
            />
            {/* The tab says it to those who see it. */}
            <View accessible accessibilityRole="header" accessibilityLabel="News" style={styles.heading} />
          </>
        }
        // Also when a further page didn't come.
        ListFooterComponent={isError ? <ErrorView retry={refetch} /> : null}
        ListFooterComponentStyle={styles.sides}
      />
      {isLoadingOrRefetching ? (
        <View style={styles.loading} testID="NewsLoadingView">
          <ActivityIndicator size="large" color={colors.primary} />
        </View>
      ) : null}
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  list: {
    flexGrow: 1,
    paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingBottom: 2 * SPACING.STANDARD_PAGE_BOTTOM_PADDING,
  },
  heading: { height: 1 },
  sides: { marginHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  loading: { position: 'absolute', left: 0, right: 0, bottom: 10, alignItems: 'center', pointerEvents: 'none' },
});
