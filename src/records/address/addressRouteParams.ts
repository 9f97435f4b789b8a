/** A postal address, as its screens hand it on. */
export interface AddressRouteParams {
  street1: string;
  street2?: string;
  city: string;
  /** Two letters; empty while none is chosen. */
  state: string;
  zip: string;
  /** "USA" or "CA". */
  country: string;
  /** There when the address was picked from a search. */
  latLong?: { lat: number; lng: number };
}

export const defaultCountry = 'USA';
export const defaultState = '';
