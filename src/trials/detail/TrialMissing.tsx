import { DefaultError } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';

/** Stands in for a page about a trial whose opener named none. */
export function TrialMissing({ testID }: { testID: string }) {
  return (
    <StandardPage testID={testID} standardBackBehavior disableScroll>
      <DefaultError />
    </StandardPage>
  );
}
