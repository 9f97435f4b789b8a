import { trackError } from '#/analytics/errors';

import { createSignatureRequest, navigateToSignatureRequest, showFormSubmitAlert, type FormValues } from './signatureRequests';

interface SignatureRequestOptions {
  formValues?: FormValues;
  useDeprecatedAnalytics?: boolean;
}

/** Creates a form and opens it for signing. Never rejects. */
export async function createAndNavigateToSignatureRequest(
  formName: string,
  { formValues = {}, useDeprecatedAnalytics = false }: SignatureRequestOptions = {},
): Promise<void> {
  try {
    const request = await createSignatureRequest(formName, formValues);
    await navigateToSignatureRequest({ ...request, useDeprecatedAnalytics });
  } catch (error) {
    trackError(error);
    showFormSubmitAlert();
  }
}
