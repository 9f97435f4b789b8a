import { trackError } from '#/analytics/errors';
import { startErrand, type Errand } from '#/navigation/actions/errand';

import { createSignatureRequest, navigateToSignatureRequest, showFormSubmitAlert, type FormValues } from './signatureRequests';

interface SignatureRequestOptions {
  formValues?: FormValues;
  useDeprecatedAnalytics?: boolean;
  /** What it is a part of. */
  errand?: Errand;
}

/** Creates a form and opens it for signing, unless the person has gone on meanwhile. Never rejects. */
export async function createAndNavigateToSignatureRequest(
  formName: string,
  { formValues = {}, useDeprecatedAnalytics = false, errand = startErrand() }: SignatureRequestOptions = {},
): Promise<void> {
  try {
    const request = await createSignatureRequest(formName, formValues);
    await errand.leadTo(() => navigateToSignatureRequest({ ...request, useDeprecatedAnalytics }));
  } catch (error) {
    trackError(error);
    showFormSubmitAlert();
  }
}
