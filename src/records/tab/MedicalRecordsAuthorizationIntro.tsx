import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { ApiDrivenCtaContent } from '#/content/modals/ApiDrivenCtaContent';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { StandardPage } from '#/design/page/StandardPage';

import connectionError from '../../img/connection-error.png';
import { useMedicalRecordsCtaData } from '../medicalRecords';

const ANALYTICS = {
  featureName: 'MedicalRecords',
  componentName: 'Introduction',
  eventData: { variant: 'V1' },
  trackVisibility: true,
  trackPageBackClickEvent: true,
};

/** For those who have not asked for their records yet: what it is good for, in the server's words. */
export function MedicalRecordsAuthorizationIntro() {
  const { data: content, isPending, isFetching, refetch } = useMedicalRecordsCtaData();
  useAnalyticsViewEvent('MedicalRecords-AuthorizationIntro-View');

  // What covers the whole app would lock the other tabs too.
  if (isPending) return <DefaultLoading />;
  if (!content) {
    return (
      <ConfirmationInterstitial
        headerImage={connectionError}
        titleText="Can't access medical record authorization."
        bodyText="Please try again"
        primaryButtonText="Try again"
        primaryButtonOnPress={() => void refetch()}
        loading={isFetching}
      />
    );
  }
  return (
    <StandardPage
      testID="MedicalRecordsAuthorizationIntro"
      analyticsInfo={ANALYTICS}
      disableTopPadding
      disableHorizontalPadding
    >
      <ApiDrivenCtaContent ctaContentData={content} />
    </StandardPage>
  );
}
