import { isGdprCountry } from './gdprCountries';
import type { Locale } from './types';

/** Missing in older browsers. It names the zone at once, where a formatter has to load its tables first. */
declare const Temporal: { Now: { timeZoneId(): string } } | undefined;

export const localLocale: Locale = {
  get country() {
    // Some systems add to the language what no browser understands, as in "en-US@posix".
    const [language] = (globalThis.navigator?.language || 'en-US').split('@');
    return new Intl.Locale(language || 'en-US').region ?? 'US';
  },
  get timeZone() {
    return typeof Temporal === 'undefined'
      ? Intl.DateTimeFormat().resolvedOptions().timeZone
      : Temporal.Now.timeZoneId();
  },
  get isGdprRegion() {
    return isGdprCountry(this.country);
  },
};
