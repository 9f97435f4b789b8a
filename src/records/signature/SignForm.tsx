import { useEffect, useEffectEvent } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { readBehind } from '#/base/queries/showChange';
import { useBlockHardwareBackPress } from '#/design/page/useBlockHardwareBackPress';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { signaturePageAddress } from './signaturePage';
import {
  saveSignatureStatus,
  showSignedAlert,
  showSigningFailedAlert,
  useRequestFormWithSignature,
  type FormValues,
} from './signatureRequests';
import { SigningPage } from './SigningPage';
import { useSigning } from './useSigning';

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
  const { executeAction } = useExecuteAction();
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

  const signing = useSigning({
    async store(status) {
      if (form) await saveSignatureStatus(form.authorizationFormId, status);
      readBehind(['appActions']);
    },
    onOtherStatus: (signature_status) => log('Received', { signature_status }),
    goOn(ending) {
      if (ending === 'signature-success') {
        log('Click', { button_name: 'submit' });
        log('Complete');
        return params.successAction ? executeAction(params.successAction) : showSignedAlert();
      }
      if (ending === 'signature-error') {
        log('Click', { button_name: 'submit' });
        log('Error');
        trackError('HelloSign error: ');
        return params.errorAction ? executeAction(params.errorAction) : showSigningFailedAlert();
      }
      if (ending === 'signature-canceled') log('Click', { button_name: 'cancel' });
      return params.cancelAction && executeAction(params.cancelAction);
    },
  });

  return (
    <SigningPage
      testID="SignForm"
      address={form && signaturePageAddress(form)}
      errorMessage={isError || !formName ? 'This form could not be prepared.' : undefined}
      onRetry={formName ? requestForm : undefined}
      {...signing}
    />
  );
}
