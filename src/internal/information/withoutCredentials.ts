const MASK = '********';

const CREDENTIAL_SETTING = /KEY|TOKEN|SECRET|PASSWORD|DSN/;

const CREDENTIAL_HEADERS = [
  'x-api-key',
  'x-cog-access-token',
  'x-cog-id-token',
  'x-cog-refresh-token',
  'x-zrv-access-token',
];

/** What may be shown of a setting: of a credential only whether there is one. */
export function shownSetting(name: string, value: unknown): unknown {
  return value && CREDENTIAL_SETTING.test(name) ? MASK : value;
}

export function shownHeader(name: string, value: string): string {
  return CREDENTIAL_HEADERS.includes(name.toLowerCase()) ? MASK : value;
}
