import { getCalendars, getLocales } from 'expo-localization';

import { isGdprCountry } from './gdprCountries';
import type { Locale } from './types';

export const locale: Locale = {
  get country() {
    return getLocales()[0]?.regionCode ?? 'US';
  },
  get timeZone() {
    return getCalendars()[0]?.timeZone ?? 'UTC';
  },
  get isGdprRegion() {
    return isGdprCountry(this.country);
  },
};
