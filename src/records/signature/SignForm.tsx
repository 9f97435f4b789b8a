import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { useBlockHardwareBackPress } from '#/design/page/useBlockHardwareBackPress';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { useAppActionsQuery } from '#/navigation/appActions';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';

import { ENDINGS, signaturePageAddress } from './signaturePage';
import { saveSignatureStatus, useRequestFormWithSignature, type FormValues } from './signatureRequests';
import { SigningPage } from './SigningPage';
import { useEndOnce } from './useEndOnce';
import { useInOrder } from './useInOrder';

export interface SignFormParams {
  formName: string;
  formValues?: FormValues;
  successAction?: DataDrivenAction;
  cancelAction?: DataDrivenAction;
  errorAction?: DataDrivenAction;
}

/** Creates the form that its route names, and has it signed. */
export function SignForm() {
  const { params } = useAppRoute<SignFormParams>();
  const { formName, formValues = {} } = params;
  const { goBack } = useNavigation();
  const endsNow = useEndOnce();
  const { executeAction } = useExecuteAction();
  const { refetch } = useAppActionsQuery();
  const { isWaiting, inOrder } = useInOrder();
  const { data: form, isError, mutate } = useRequestFormWithSignature();
  const analytics = { feature_name: 'AuthorizationForm', component_name: 'SignForm', form_name: formName };
  useAnalyticsViewEvent('View', analytics);
  useBlockHardwareBackPress(true);

  function requestForm() {
    if (formName) mutate({ formName, formValues });
    else trackError('Form name is required to fetch signature request');
  }
  const requestOnce = useEffectEvent(requestForm);
  useEffect(() => requestOnce(), []);

  function log(name: string, data?: object) {
    logAnalyticsEvent(name, { ...analytics, ...data });
  }

  async function save(status: string) {
    if (form) await saveSignatureStatus(form.authorizationFormId, status);
    await refetch();
  }

  function answer(status: string) {
    inOrder(() => save(status));
    if (!ENDINGS.includes(status)) return log('Received', { signature_status: status });
    if (!endsNow()) return;
    if (status === 'signature-success') {
      log('Click', { button_name: 'submit' });
      log('Complete');
      leave(params.successAction, 'The form was successfully signed and submitted!');
    } else if (status === 'signature-canceled') {
      log('Click', { button_name: 'cancel' });
      leave(params.cancelAction);
    } else {
      log('Click', { button_name: 'submit' });
      log('Error');
      trackError('HelloSign error: ');
      leave(params.errorAction, 'An error occurred signing the form. Please try again.');
    }
  }

  function leave(action?: DataDrivenAction, message?: string) {
    if (action) return void executeAction(action);
    goBack();
    if (message) showAlert({ title: message });
  }

  const hasFailed = isError || !formName;
  return (
    <SigningPage
      testID="SignForm"
      address={form && signaturePageAddress(form)}
      isWaiting={isWaiting || (!form && !hasFailed)}
      errorMessage={hasFailed ? 'This form could not be prepared.' : undefined}
      onRetry={formName ? requestForm : undefined}
      onStatus={answer}
      onClose={() => endsNow() && leave(params.cancelAction)}
    />
  );
}
