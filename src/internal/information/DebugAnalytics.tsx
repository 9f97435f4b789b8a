import { debugCurrentAnalyticsUserProperties } from '#/analytics/amplitude';
import { objectToSortedArray } from '#/base/lists';
import { locale } from '#/platform/locale';

import { InternalPage } from '../InternalPage';
import { DebugRow } from './DebugRow';
import { SectionTitle } from './SectionTitle';

/** Route "DebugAnalytics". */
export function DebugAnalytics() {
  return (
    <InternalPage testID="DebugAnalytics" navBarTitle="Debug Analytics">
      <SectionTitle>Recent User Properties</SectionTitle>
      <DebugAnalyticsUserProperties />
    </InternalPage>
  );
}

/** What analytics was told about the user since the app started; builds for production keep no copy of it. */
export function DebugAnalyticsUserProperties() {
  return (
    <>
      <DebugRow name="GDPR detected" value={locale.isGdprRegion} />
      {objectToSortedArray(debugCurrentAnalyticsUserProperties()).map(([name, value]) => (
        <DebugRow key={name} name={name} value={value} />
      ))}
    </>
  );
}
