import { DefaultError } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';

/** Stands in for a page whose opener named no medication that the user has. */
export function MedicationMissing({ testID }: { testID: string }) {
  return (
    <StandardPage testID={testID} standardBackBehavior disableScroll>
      <DefaultError message="Sorry, we could not find the medication." />
    </StandardPage>
  );
}
