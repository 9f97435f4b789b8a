import { buildSettings } from '#/platform/buildSettings';

/** What the signing page tells the app; it may send other texts too. */
export type SignatureStatus = 'signature-success' | 'signature-canceled' | 'signature-error' | 'signature-windowClose';

/** After these there is nothing more to do on the page. */
export type SignatureEnding = Exclude<SignatureStatus, 'signature-windowClose'>;

export function isEnding(status: string): status is SignatureEnding {
  return ['signature-success', 'signature-canceled', 'signature-error'].includes(status);
}

/** A request to sign that the backend has prepared. */
export interface PreparedSignature {
  token: string;
  signatureId: string;
}

export function signaturePageAddress({ token, signatureId }: PreparedSignature): string {
  const [key, id] = [token, signatureId].map(encodeURIComponent);
  return `${buildSettings.zorvixApiUrl}/hello-sign/signature?token=${key}&signatureId=${id}`;
}

/** An answer without its keys leads to no page. */
export function readPreparedSignature(value: unknown): PreparedSignature {
  const { token, signatureId } = Object(value);
  if (!token || !signatureId) throw new Error('The signature request came without its keys');
  return { token, signatureId };
}

/** Pages of other sites can open in the same view: what they say counts for nothing. */
export function isFromBackend(pageAddress: string): boolean {
  return URL.canParse(pageAddress) && new URL(pageAddress).origin === new URL(buildSettings.zorvixApiUrl).origin;
}
