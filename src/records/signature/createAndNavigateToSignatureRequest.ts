export interface SignatureRequestOptions {
  formValues?: Record<string, unknown>;
  useDeprecatedAnalytics?: boolean;
}

/** Has the backend prepare a form and opens it to be signed. */
export async function createAndNavigateToSignatureRequest(
  _formName: string,
  _options: SignatureRequestOptions = {},
): Promise<void> {}
