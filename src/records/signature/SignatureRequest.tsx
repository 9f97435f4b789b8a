import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { readBehind } from '#/base/queries/showChange';
import { useBlockHardwareBackPress } from '#/design/page/useBlockHardwareBackPress';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useGoOnInJourney } from '../useGoOnInJourney';
import { signaturePageAddress } from './signaturePage';
import { saveSignatureStatus, showSignedAlert, showSigningFailedAlert, type SignatureRequestParams } from './signatureRequests';
import { SigningPage } from './SigningPage';
import { useSigning } from './useSigning';

/** Signs a form for which a request has been prepared. */
export function SignatureRequest() {
  const { params } = useAppRoute<SignatureRequestParams>();
  const { formName, authorizationFormId, token = '', signatureId = '', useDeprecatedAnalytics = false } = params;
  const goOnInJourney = useGoOnInJourney(params.stepKey);
  useBlockHardwareBackPress(true);
  useFocusEffect(
    useCallback(() => logEvent('AuthorizationForm-SignatureRequest-View', { form_name: formName }), [formName]),
  );

  function log(action: string, data?: object) {
    logEvent(`AuthorizationForm-SignatureRequest-${action}`, { form_name: formName, ...data });
  }
  function logDeprecated(name: string) {
    if (useDeprecatedAnalytics) logEvent(name, { formName });
  }

  const signing = useSigning({
    isStoredFirst: true,
    async store(status) {
      if (authorizationFormId !== undefined) await saveSignatureStatus(authorizationFormId, status);
      readBehind(['appActions']);
    },
    onOtherStatus(status) {
      if (status !== 'signature-windowClose') logEvent(status, { formName });
    },
    goOn(ending) {
      if (ending === 'signature-success') {
        logDeprecated('user-signSignatureRequest');
        log('Click', { action: 'submit' });
        log('Complete');
        if (params.isLongitudinalJourney) return goOnInJourney();
        if (isDataDrivenAction(params.successAction)) return executeAction(params.successAction);
        showSignedAlert();
      } else if (ending === 'signature-canceled') {
        logDeprecated('user-cancelSignatureRequest');
        log('Click', { action: 'cancel' });
      } else if (ending === 'signature-error') {
        logDeprecated('user-errorInSignatureRequest');
        log('Click', { action: 'submit' });
        log('Error');
        trackError('HelloSign error: ');
        showSigningFailedAlert();
      }
    },
  });

  return <SigningPage testID="SignatureRequest" address={signaturePageAddress({ token, signatureId })} {...signing} />;
}
