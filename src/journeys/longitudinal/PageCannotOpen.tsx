import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { navigationService } from '#/navigation/navigationService';

interface Props {
  /** What the report says. */
  fault: string;
  details: Record<string, unknown>;
  /** The page that the button leads to. */
  wayOut: 'Profile' | 'Home';
  testID: string;
}

/** Stands in for a page that was opened without something that it needs. */
export function PageCannotOpen({ fault, details, wayOut, testID }: Props) {
  const detailsText = JSON.stringify(details);
  useEffect(() => trackError(fault, JSON.parse(detailsText)), [fault, detailsText]);
  return (
    <PageLoadErrorState
      testID={testID}
      errorMessage="An error has occurred while loading this page"
      callToAction={`Go back to ${wayOut}`}
      retry={() => void navigationService.navigateWithAction(wayOut)}
    />
  );
}
