import { useState, type ReactNode } from 'react';

import { SECOND_MILLIS } from '#/base/time';
import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppRoute } from '#/navigation/useAppRoute';

import type { QuestionnaireRouteParams } from './questionnaireFlow';
import { useTimeout } from './useTimeout';

interface Props {
  testID: string;
  loadingTestID?: string;
  hasFailed: boolean;
  retry: () => void;
  retryButtonTestID?: string;
  navBarChildren?: ReactNode;
}

/** Data rarely takes so long; people may have changed their mind then. */
const PATIENCE = 5 * SECOND_MILLIS;

/** Stands in for a screen that has no data yet. Whoever waits long, or in vain, can go back and loses nothing. */
export function WaitingPage({ testID, loadingTestID, hasFailed, retry, retryButtonTestID, navBarChildren }: Props) {
  const { isModalPresentation } = useAppRoute<QuestionnaireRouteParams>().params;
  const [isSlow, setIsSlow] = useState(false);
  useTimeout(() => setIsSlow(true), PATIENCE);
  return (
    <StandardPage
      testID={testID}
      disableScroll
      enableHeaderPadding
      isModalPresentation={isModalPresentation}
      standardBackBehavior={hasFailed || isSlow}
      navBarChildren={navBarChildren}
    >
      {hasFailed ? (
        <DefaultError retry={retry} retryButtonTestID={retryButtonTestID} />
      ) : (
        <DefaultLoading testID={loadingTestID} />
      )}
    </StandardPage>
  );
}
