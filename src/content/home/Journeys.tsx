import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

import { PageContent } from '../pages/PageContent';
import { DefaultComponentSkeletonState, PageComponentErrorState, SurfaceWrapper } from './sectionFrame';
import { homeSectionResponse, useSectionQuery } from './useSectionQuery';

const SOURCE = { queryKey: 'journeysComponent', path: '/journeys/currentSteps', needsProfile: true } as const;

/** What the user can do next. Steps change with what is done elsewhere, so they are fetched anew at each visit. */
export function Journeys({ testID = 'Journeys' }: { testID?: string }) {
  const options = { enabled: useIsFocused(), staleTime: 0 };
  const { data: body, isPending, isLoadingError, isFetching, refetch } = useSectionQuery(SOURCE, homeSectionResponse, options);
  const [isRetried, setIsRetried] = useState(false);

  function retry() {
    setIsRetried(true);
    void refetch();
  }

  if (isPending || (isRetried && isFetching)) return <DefaultComponentSkeletonState testID="JourneysSkeletonView" />;
  if (isLoadingError || !body) {
    return (
      <PageComponentErrorState
        errorMessage="An error has occurred while loading your recommended steps."
        retry={retry}
        testID="JourneysErrorView"
      />
    );
  }
  const { content = [] } = body;
  if (content.length === 0) return null;

  return (
    <SurfaceWrapper testID="JourneysContentView">
      <PageContent content={content} isBeforeBookend testIDPrefix={`${testID}-`} />
    </SurfaceWrapper>
  );
}
