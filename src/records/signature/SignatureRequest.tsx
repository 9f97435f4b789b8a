import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { readBehind } from '#/base/queries/showChange';
import { useBlockHardwareBackPress } from '#/design/page/useBlockHardwareBackPress';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';

import { useJourneyNextAction } from '../useJourneyNextAction';
import { ENDINGS, signaturePageAddress } from './signaturePage';
import { saveSignatureStatus, type SignatureRequestParams } from './signatureRequests';
import { SigningPage } from './SigningPage';
import { useEndOnce } from './useEndOnce';
import { useInOrder } from './useInOrder';

/** Signs a form for which a request has been prepared. */
export function SignatureRequest() {
  const { params } = useAppRoute<SignatureRequestParams>();
  const { formName, authorizationFormId, token = '', signatureId = '', useDeprecatedAnalytics = false } = params;
  const { goBack } = useNavigation();
  const endsNow = useEndOnce();
  const getNextJourneyAction = useJourneyNextAction(params.stepKey);
  const { isWaiting, inOrder } = useInOrder();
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

  async function answer(status: string) {
    if (authorizationFormId !== undefined) await saveSignatureStatus(authorizationFormId, status);
    readBehind(['appActions']);
    if (!ENDINGS.includes(status)) return logUnknown(status);
    if (endsNow()) await followUp(status);
  }

  async function followUp(status: string) {
    if (status === 'signature-success') {
      logDeprecated('user-signSignatureRequest');
      log('Click', { action: 'submit' });
      log('Complete');
      const next = params.isLongitudinalJourney ? await getNextJourneyAction() : params.successAction;
      if (isDataDrivenAction(next)) return executeAction(next);
      goBack();
      showAlert({ title: 'The form was successfully signed and submitted!' });
    } else if (status === 'signature-canceled') {
      logDeprecated('user-cancelSignatureRequest');
      log('Click', { action: 'cancel' });
      goBack();
    } else {
      logDeprecated('user-errorInSignatureRequest');
      log('Click', { action: 'submit' });
      log('Error');
      trackError('HelloSign error: ');
      goBack();
      showAlert({ title: 'An error occurred signing the form. Please try again.' });
    }
  }

  function logUnknown(status: string) {
    if (status !== 'signature-windowClose') logEvent(status, { formName });
  }

  return (
    <SigningPage
      testID="SignatureRequest"
      address={signaturePageAddress({ token, signatureId })}
      isWaiting={isWaiting}
      onStatus={(status) => inOrder(() => answer(status))}
      onClose={() => endsNow() && goBack()}
    />
  );
}
