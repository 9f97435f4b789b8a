import { PageLoadErrorState } from '#/design/feedback/DefaultError';

import type { useBookmarksScreenListComponents } from '../bookmarks/useBookmarks';
import type { CardPageFrame } from '../pages/CardPage';
import { CardListPage } from '../pages/CardListPage';
import { DynamicCardPage } from '../pages/DynamicCardPage';

interface Props extends Pick<CardPageFrame, 'testID' | 'navBarTitle' | 'onBack' | 'standardBackBehavior'> {
  list: ReturnType<typeof useBookmarksScreenListComponents>;
}

/** Bookmarks as the server lays them out. When they can't be had, the page says so: it must not look as if there were none. */
export function BookmarksPage({ list, ...page }: Props) {
  const { data, lastPageData, loadMore, isLoadingOrRefetching, isError, refetch } = list;
  if (isError && !lastPageData) {
    return (
      <CardListPage {...page}>
        <PageLoadErrorState retry={refetch} />
      </CardListPage>
    );
  }
  return (
    <DynamicCardPage
      {...page}
      {...lastPageData}
      content={lastPageData && data}
      isLoadingOrRefetching={isLoadingOrRefetching}
      loadMore={loadMore}
    />
  );
}
