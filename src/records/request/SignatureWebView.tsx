import { useNavigation } from '@react-navigation/native';

import { logEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { MARKETING_EVENT, marketingEventService } from '#/marketing/marketingEventService';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { resetToHomeAction } from '#/navigation/nestedNavigation';
import type { RootNavigation } from '#/navigation/routeTypes';
import { notificationsPermissionsCheck } from '#/notifications/notificationsPermission';
import { userDataService } from '#/user/userDataService';

import { isFromBackend, type SignatureEnding } from '../signature/signaturePage';
import { saveSignatureStatus } from '../signature/signatureRequests';
import { SigningPage } from '../signature/SigningPage';
import { useSigning } from '../signature/useSigning';
import { withoutPages } from '../signature/withoutPages';
import { optimisticallyFinishMedicalRecordFlow } from '../useMedicalRecordStatus';
import { useRequestParams } from './requestParams';
import { useAfterRequest } from './useAfterRequest';

const BODY_TEXT =
  'Get alerted when your medical records have been retrieved and processed! Also receive updates about the latest treatments, clinical trial matches, news and more.';

const EVENTS: Record<SignatureEnding, string> = {
  'signature-success': 'user-completedHellosign',
  'signature-canceled': 'user-canceledHellosign',
  'signature-error': 'user-errorInSignatureRequest',
};

const REQUEST_PAGES = [
  ...['MedicalRecordOptionSelect', 'EpicAuth'],
  ...['BasicInfo', 'AddressSearch', 'Address', 'Institution', 'PreHellosign'],
];

/** Signs the request for medical records. */
export function SignatureWebView() {
  const { url = '', isLongitudinalJourney = false } = useRequestParams();
  // Anybody's link can open this page: no other site may pass for the one that is signed on.
  const address = isFromBackend(url) ? url : undefined;
  const { dispatch, popTo } = useNavigation<RootNavigation>();
  const goOnAfterRequest = useAfterRequest(isLongitudinalJourney);
  useAnalyticsViewEvent('MedicalRecords-Signature-View', { isLongitudinalJourney });

  function log(event: string) {
    logEvent(event, { formName: 'MedicalRecordsV1', isLongitudinalJourney });
  }

  function finish() {
    // Nobody goes back to them from what follows.
    dispatch(withoutPages(({ name }) => REQUEST_PAGES.includes(name)));
    userDataService.userSignComplete();
    void optimisticallyFinishMedicalRecordFlow();
    marketingEventService.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_COMPLETED_MEDICAL_RECORDS_FORM);
    void setAnalyticsUserProperties({ finishedMedicalFlow: true });
    const personalizationCenter = resetToHomeAction({ name: 'PersonalizationCenter' });
    return goOnAfterRequest(() =>
      notificationsPermissionsCheck({
        bodyText: BODY_TEXT,
        afterCancelNavAction: personalizationCenter,
        afterEnableNavAction: personalizationCenter,
      }),
    );
  }

  const signing = useSigning({
    store: (status) => saveSignatureStatus('medicalRecordAuthorization', status),
    onOtherStatus: log,
    goOn(ending) {
      if (ending === 'closed') return;
      log(EVENTS[ending]);
      if (ending === 'signature-success') return finish();
      // Back to the first page, where all that was entered still stands.
      popTo('BasicInfo', { isLongitudinalJourney }, { merge: true });
    },
  });

  return (
    <SigningPage
      testID="SignatureWebViewScreen"
      webViewTestID="SignatureWebView"
      address={address}
      errorMessage={address ? undefined : 'There was an error loading this webpage.'}
      {...signing}
    />
  );
}
