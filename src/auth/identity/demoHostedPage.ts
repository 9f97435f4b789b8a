import { buildSettings, demoOrigin, runsAgainstDemo } from '#/platform/buildSettings';

/** The identity client insists on https for the hosted sign-in page. The demo backend speaks http only. */
export function hostedPageAddress(url: string): string {
  return runsAgainstDemo ? url.replace(`https://${buildSettings.RN_COGNITO_DOMAIN}/`, `${demoOrigin()}/`) : url;
}

export function sendHostedPageRequestsToDemo(): void {
  if (!runsAgainstDemo) return;
  const send = globalThis.fetch;
  globalThis.fetch = (input, options) => send(typeof input === 'string' ? hostedPageAddress(input) : input, options);
}
