import { View } from 'react-native';

import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { Bookend } from '#/design/Bookend';

import { TitleRow } from '../cards/TitleRow';
import { useAutoScrollTarget } from '../pages/autoScrollTarget';
import { PageContent } from '../pages/PageContent';
import type { HomeSectionDefinition } from './homeSections';
import {
  DefaultComponentSkeletonState,
  PageComponentErrorState,
  SurfaceWrapper,
  type SectionPlace,
} from './sectionFrame';
import { homeSectionResponse, useSectionQuery } from './useSectionQuery';

/** A section of Home that fetches its own content. An answer without content draws nothing. */
export function FetchedSection({ section, ...place }: SectionPlace & { section: HomeSectionDefinition }) {
  const { name, errorMessage, isLasting, autoScrollId } = section;
  const { isFirst = false, isLast = false, isInCluster = false } = place;
  const staleTime = isLasting ? Infinity : undefined;
  const { data: body, isPending, isLoadingError, refetch } = useSectionQuery(section, homeSectionResponse, { staleTime });
  const scrollPlace = useAutoScrollTarget(autoScrollId);

  if (isPending) return <DefaultComponentSkeletonState {...place} testID={`${name}SkeletonView`} />;
  if (isLoadingError || !body) {
    return (
      <PageComponentErrorState {...place} errorMessage={errorMessage} retry={refetch} testID={`${name}ErrorView`} />
    );
  }
  const { content = [], analyticsInfo, headerOptions } = body;
  if (content.length === 0) return null;

  const hasTitle = Boolean(section.title);
  const subtitle = (section.isSubtitleServed && headerOptions?.subtitle) || section.subtitle;
  const bookend = section.hasBookend ? body.bookendOptions : undefined;
  const isClosedByBookend = hasTitle && Boolean(bookend);
  const drawing = (
    <>
      {hasTitle ? <TitleRow isFirst title={section.title} subtitle={subtitle} /> : null}
      <PageContent
        content={content}
        isStart={!hasTitle && (isFirst || !isInCluster)}
        isEnd={!isClosedByBookend && (isLast || !isInCluster)}
        isBeforeBookend={isClosedByBookend}
      />
      {bookend ? <Bookend {...bookend} /> : null}
    </>
  );
  const inCluster = autoScrollId ? <View {...scrollPlace}>{drawing}</View> : drawing;

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      {isInCluster ? (
        inCluster
      ) : (
        <SurfaceWrapper {...scrollPlace} isFirstOnPage={isFirst} isLastOnPage={isLast} testID={`${name}ContentView`}>
          {drawing}
        </SurfaceWrapper>
      )}
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}
