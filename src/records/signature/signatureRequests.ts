import { StackActions } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { mayHaveBeenDone } from '#/base/api/apiErrors';
import { HttpError } from '#/base/api/http';
import { identityGuard } from '#/base/api/identityEpoch';
import { pathOf } from '#/base/api/url';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';
import { showAlert } from '#/platform/alerts';

import { readPreparedSignature, type PreparedSignature } from './signaturePage';

/** What the form's fields are filled with. */
export type FormValues = Record<string, unknown>;

interface FormToSign extends PreparedSignature {
  authorizationFormId: string | number;
}

export interface SignatureRequestParams extends FormToSign {
  formName: string;
  /** Runs after a signature; in the journey, its next step does instead. */
  successAction?: DataDrivenAction;
  isLongitudinalJourney?: boolean;
  /** Step of the journey that the signature completes. */
  stepKey?: string;
  /** Logs the events under their older names too. */
  useDeprecatedAnalytics?: boolean;
}

export function showFormSubmitAlert(): void {
  showAlert({
    title: 'An error occurred',
    message: 'An error occurred submitting your form information. Please try again.',
  });
}

export const showSignedAlert = () => showAlert({ title: 'The form was successfully signed and submitted!' });

export const showSigningFailedAlert = () => showAlert({ title: 'An error occurred signing the form. Please try again.' });

/** The last form that couldn't be opened for signing: whoever tries again goes on with it instead of making another one. */
let unfinishedForm: { content: string; id: FormToSign['authorizationFormId']; isOwn: () => boolean } | undefined;

/** For callers that show the progress and deal with a failure themselves. */
export async function createSignatureRequest(formName: string, formValues: FormValues) {
  const content = JSON.stringify([formName, formValues]);
  const begun = unfinishedForm?.content === content && unfinishedForm.isOwn() ? unfinishedForm : undefined;
  unfinishedForm = undefined;
  const isOwn = identityGuard();
  const id = begun?.id ?? (await createForm(formName, formValues));
  try {
    const { data: request } = await apiClient.post(pathOf('authorization-forms', 'form', String(id), 'signature-request'));
    return { ...readPreparedSignature(request?.data), authorizationFormId: id, formName };
  } catch (error) {
    // One that the server refuses would be refused each time.
    if (mayWorkLater(error)) unfinishedForm = { content, id, isOwn };
    throw error;
  }
}

function mayWorkLater(error: unknown): boolean {
  return mayHaveBeenDone(error) || (error instanceof HttpError && Number(error.response?.status) >= 500);
}

async function createForm(formName: string, formValues: FormValues): Promise<FormToSign['authorizationFormId']> {
  const { data: body } = await apiClient.post(pathOf('authorization-forms', formName), formValues);
  if (!body?.data?.id) throw new Error('Missing authorization form ID after submitting form');
  return body.data.id;
}

export function navigateToSignatureRequest(params: SignatureRequestParams): Promise<void> {
  // A link that starts the app comes before Home is there to go back to.
  if (navigationService.hasRoute('AuthLoading')) {
    return navigationService.resetToHome({ name: 'SignatureRequest', params: { ...params } });
  }
  // Above one that may be open: that is signed too.
  return navigationService.dispatchWithAction(StackActions.push('SignatureRequest', params));
}

export function useRequestFormWithSignature() {
  return useSyncMutation<FormToSign, { formName: string; formValues: FormValues }>(
    ({ formName, formValues }) => createSignatureRequest(formName, formValues),
    { onError: (error) => trackError(error) },
  );
}

/** Stores what the signing page has reported. Never rejects: the person goes on whatever becomes of it. */
export async function saveSignatureStatus(form: string | number, signatureStatus: string): Promise<void> {
  try {
    await apiClient.put(pathOf('authorization-forms', String(form), 'status'), { signatureStatus });
  } catch (error) {
    trackError(error);
  }
}
