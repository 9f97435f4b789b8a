import { isGdprCountry } from './gdprCountries';
import type { Locale } from './types';

export const localLocale: Locale = {
  get country() {
    // Some systems add to the language what no browser understands, as in "en-US@posix".
    const [language] = (globalThis.navigator?.language || 'en-US').split('@');
    return new Intl.Locale(language || 'en-US').region ?? 'US';
  },
  get timeZone() {
    return Intl.DateTimeFormat().resolvedOptions().timeZone;
  },
  get isGdprRegion() {
    return isGdprCountry(this.country);
  },
};
