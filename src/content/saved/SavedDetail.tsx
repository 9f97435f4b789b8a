import { useAppRoute } from '#/navigation/useAppRoute';

import { useBookmarksScreenDetailsComponents } from '../bookmarks/useBookmarks';
import { text } from '../elements/fields';
import { DynamicCardPage } from '../pages/DynamicCardPage';

/** The bookmarks of one type. */
export function SavedDetail() {
  const { category, title } = useAppRoute().params;
  const { data, lastPageData, loadMore, isLoadingOrRefetching } = useBookmarksScreenDetailsComponents(text(category) ?? '');
  return (
    <DynamicCardPage
      testID="SavedDetail"
      navBarTitle={text(title)}
      standardBackBehavior
      {...lastPageData}
      content={data}
      isLoadingOrRefetching={isLoadingOrRefetching}
      loadMore={loadMore}
    />
  );
}
