import { CommonActions, useNavigation, type NavigationState } from '@react-navigation/native';
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { MARKETING_EVENT, marketingEventService } from '#/marketing/marketingEventService';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { resetToHomeAction } from '#/navigation/nestedNavigation';
import type { RootNavigation } from '#/navigation/routeTypes';
import { notificationsPermissionsCheck } from '#/notifications/notificationsPermission';
import { userDataService } from '#/user/userDataService';

import { isFromBackend } from '../signature/signaturePage';
import { saveSignatureStatus } from '../signature/signatureRequests';
import { SigningPage } from '../signature/SigningPage';
import { useEndOnce } from '../signature/useEndOnce';
import { useInOrder } from '../signature/useInOrder';
import { optimisticallyFinishMedicalRecordFlow } from '../useMedicalRecordStatus';
import { useRequestParams } from './requestParams';
import { useAfterRequest } from './useAfterRequest';

const BODY_TEXT =
  'Get alerted when your medical records have been retrieved and processed! Also receive updates about the latest treatments, clinical trial matches, news and more.';

/** What ends the signing, and how it is logged. */
const ENDINGS = new Map([
  ['signature-success', 'user-completedHellosign'],
  ['signature-canceled', 'user-canceledHellosign'],
  ['signature-error', 'user-errorInSignatureRequest'],
]);

const REQUEST_PAGES = ['BasicInfo', 'AddressSearch', 'Address', 'Institution', 'PreHellosign'];

/** Once the request is signed, nobody goes back to its pages from what follows. */
function withoutRequestPages(state: NavigationState) {
  const routes = state.routes.filter(({ name }) => !REQUEST_PAGES.includes(name));
  return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
}

/** Signs the request for medical records. */
export function SignatureWebView() {
  const { url = '', isLongitudinalJourney = false } = useRequestParams();
  // Anybody's link can open this page: no other site may pass for the one that is signed on.
  const address = isFromBackend(url) ? url : undefined;
  const { dispatch, goBack, popTo } = useNavigation<RootNavigation>();
  const { inOrder } = useInOrder();
  const goOn = useAfterRequest(isLongitudinalJourney);
  const [isFinishing, setIsFinishing] = useState(false);
  const endsNow = useEndOnce();
  useAnalyticsViewEvent('MedicalRecords-Signature-View', { isLongitudinalJourney });

  function log(event: string) {
    logEvent(event, { formName: 'MedicalRecordsV1', isLongitudinalJourney });
  }

  async function finish() {
    setIsFinishing(true);
    dispatch(withoutRequestPages);
    userDataService.userSignComplete();
    void optimisticallyFinishMedicalRecordFlow();
    marketingEventService.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_COMPLETED_MEDICAL_RECORDS_FORM);
    void setAnalyticsUserProperties({ finishedMedicalFlow: true });
    const personalizationCenter = resetToHomeAction({ name: 'PersonalizationCenter' });
    await goOn(() =>
      notificationsPermissionsCheck({
        bodyText: BODY_TEXT,
        afterCancelNavAction: personalizationCenter,
        afterEnableNavAction: personalizationCenter,
      }),
    );
  }

  function answer(status: string) {
    inOrder(() => saveSignatureStatus('medicalRecordAuthorization', status));
    const ending = ENDINGS.get(status);
    if (!ending) return log(status);
    if (!endsNow()) return;
    log(ending);
    if (status === 'signature-success') void finish().catch(trackError).finally(() => setIsFinishing(false));
    // Back to the first page, where all that was entered still stands.
    else popTo('BasicInfo', { isLongitudinalJourney }, { merge: true });
  }

  return (
    <SigningPage
      testID="SignatureWebViewScreen"
      webViewTestID="SignatureWebView"
      address={address}
      errorMessage={address ? undefined : 'There was an error loading this webpage.'}
      isWaiting={isFinishing}
      onStatus={answer}
      onClose={() => endsNow() && goBack()}
    />
  );
}
