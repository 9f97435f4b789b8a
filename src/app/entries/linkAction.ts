import { addSentryBreadcrumb, trackError } from '#/analytics/errors';

import { isRecord } from '#/navigation/actions/dataDrivenAction';

/** What is read of a link; anything else in it is ignored. */
export interface BranchParams {
  /** An app action's JSON, in Base64 and percent-encoded. */
  encAppAction?: unknown;
  /** An app action's JSON. */
  appAction?: unknown;
  /** The address that opened the app, when the link client didn't make it. */
  '+non_branch_link'?: unknown;
}

interface LinkDetails {
  source: 'appActionParam' | 'resetPasswordEmail';
  /** Whether the action was in Base64. */
  encoded?: boolean;
  nonBranchLink?: true;
}

export interface LinkActionMeta {
  appAction: unknown;
  handleDeepLinkAnalytics?: LinkDetails & { appAction: unknown };
}

const RESET_PASSWORD_PATH = '/reset-password?code=';
const EMAIL_PARAM = '&email=';
const ENCODED_ACTION_PARAM = '?encAppAction=';

class BranchParamError extends Error {
  override name = 'BranchParamError';
}

/** Reads the app action out of a link. Never throws. */
export function actionMetaFromBranchParams(params: BranchParams): LinkActionMeta {
  try {
    return readAction(params);
  } catch (error) {
    const data = { error, branchError: error instanceof Error && error.cause, branchParams: params };
    addSentryBreadcrumb({ type: 'BranchParamError', message: String(error), data });
    trackError('Error opening deep link', data);
    return { appAction: null };
  }
}

function readAction({ encAppAction, appAction, '+non_branch_link': address }: BranchParams): LinkActionMeta {
  if (typeof encAppAction === 'string') {
    return metaOf(decodeAction(encAppAction), { source: 'appActionParam', encoded: true });
  }
  if (typeof appAction === 'string') {
    return metaOf(parseAction(appAction), { source: 'appActionParam', encoded: false });
  }
  return typeof address === 'string' ? readAddress(address) : { appAction: null };
}

function readAddress(address: string): LinkActionMeta {
  const passwordReset = readPasswordReset(address);
  if (passwordReset) {
    const payload = { routeName: 'ResetPassword', params: passwordReset };
    return metaOf({ type: 'navigate', payload, requiresVersionGt: '0.0.0' }, { source: 'resetPasswordEmail' });
  }
  // The way back from the sign-in page belongs to the identity client.
  const paramStart = address.includes('?code=') ? -1 : address.indexOf(ENCODED_ACTION_PARAM);
  if (paramStart < 0) return { appAction: null };
  const encoded = address.slice(paramStart + ENCODED_ACTION_PARAM.length);
  return metaOf(decodeAction(encoded), { source: 'appActionParam', encoded: true, nonBranchLink: true });
}

function metaOf(appAction: unknown, details: LinkDetails): LinkActionMeta {
  return { appAction, handleDeepLinkAnalytics: { appAction, ...details } };
}

/** ".../reset-password?code=123&email=someone@example.com", its values as they stand there. */
function readPasswordReset(address: string): { email: string; resetCode: string } | undefined {
  const [site = '', ...rest] = address.split(RESET_PASSWORD_PATH);
  const query = rest.join(RESET_PASSWORD_PATH);
  const emailStart = query.lastIndexOf(EMAIL_PARAM);
  const resetCode = query.slice(0, Math.max(emailStart, 0));
  const email = query.slice(emailStart + EMAIL_PARAM.length);
  return /https?:\/\//.test(site) && resetCode && email ? { email, resetCode } : undefined;
}

function decodeAction(encoded: string): unknown {
  try {
    return unwrapAction(JSON.parse(atob(decodeURIComponent(encoded))));
  } catch (cause) {
    throw new BranchParamError('Error parsing encAppAction string', { cause });
  }
}

function parseAction(text: string): unknown {
  try {
    return unwrapAction(JSON.parse(text));
  } catch (cause) {
    throw new BranchParamError('Error parsing appAction JSON', { cause });
  }
}

function unwrapAction(value: unknown): unknown {
  return isRecord(value) && typeof value.action === 'object' && value.action ? value.action : value;
}
