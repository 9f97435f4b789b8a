import { useNavigation } from '@react-navigation/native';

import { logLegacyNavigationEvent } from '#/analytics/events';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useBookmarksScreenListComponents } from '../bookmarks/useBookmarks';
import { text } from '../elements/fields';
import { DynamicCardPage } from '../pages/DynamicCardPage';

/** Everything that the user has bookmarked, as the server lays it out. */
export function Saved() {
  const { navBarTitle } = useAppRoute().params;
  const { data, lastPageData, loadMore, isLoadingOrRefetching } = useBookmarksScreenListComponents();
  const { goBack } = useNavigation();

  function leave() {
    logLegacyNavigationEvent('BackFromSaved');
    goBack();
  }

  return (
    <DynamicCardPage
      testID="Saved"
      navBarTitle={text(navBarTitle) ?? 'Bookmarks'}
      onBack={leave}
      {...lastPageData}
      content={data}
      isLoadingOrRefetching={isLoadingOrRefetching}
      loadMore={loadMore}
    />
  );
}
