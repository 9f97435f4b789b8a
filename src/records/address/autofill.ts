import { Platform } from 'react-native';

const isBrowser = Platform.OS === 'web';

/** What the phone may fill in. Browsers have other names for it, and none for a town that the type of inputs knows. */
export const AUTOFILL = {
  address: isBrowser ? 'street-address' : 'postal-address',
  city: isBrowser ? 'off' : 'postal-address-locality',
} as const;
