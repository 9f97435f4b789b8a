import { url, type QueryParams } from '#/base/api/url';
import { send, type HttpResponse } from '#/base/api/http';
import { buildSettings } from '#/platform/buildSettings';

import type { AddressRouteParams } from './addressRouteParams';

/*
 * The outside service that completes addresses. It is asked directly: what identifies the person to the backend stays
 * away from it.
 */

interface PlacePrediction {
  place_id?: string;
  structured_formatting?: { main_text?: string; secondary_text?: string };
}

interface AddressComponent {
  long_name?: string;
  short_name?: string;
  types?: string[];
}

interface PlaceInfo {
  place_id?: string;
  address_components?: AddressComponent[];
  geometry?: { location?: { lat: number; lng: number } };
}

/** A prediction together with what is known about its place. */
export interface PlaceResult extends PlacePrediction {
  place_info: PlaceInfo;
}

interface Autocompletion {
  predictions?: PlacePrediction[];
}

interface PlaceDetails {
  result?: PlaceInfo;
  /** There when the place was not found. */
  error_message?: string;
}

interface AutocompleteParams {
  types?: string[];
  signal?: AbortSignal;
  [param: string]: unknown;
}

const DETAIL_FIELDS = ['address_components', 'business_status', 'formatted_address', 'geometry', 'place_id', 'name', 'type'];

export function getGooglePlaceAutocomplete({ types = ['address'], signal, ...params }: AutocompleteParams) {
  const defaults = { types: types.join('|'), components: 'country:us|country:ca' };
  return askPlaces<Autocompletion>('autocomplete', { ...defaults, ...(params as QueryParams) }, signal);
}

export function getPlaceInfo({ placeId, signal }: { placeId: string; signal?: AbortSignal }) {
  return askPlaces<PlaceDetails>('details', { place_id: placeId, fields: DETAIL_FIELDS.join(',') }, signal);
}

function askPlaces<Answer>(service: string, params: QueryParams, signal?: AbortSignal): Promise<HttpResponse<Answer>> {
  const address = `${buildSettings.RN_GOOGLE_PLACES_HOST_URL}/maps/api/place/${service}/json`;
  return send(url(address, { queryParams: { key: buildSettings.RN_GOOGLE_PLACES_API_KEY, ...params } }), { signal });
}

/** The predictions for a text, in their order, without those whose place is not known. */
export async function findPlaces(text: string, signal?: AbortSignal): Promise<PlaceResult[]> {
  const { data } = await getGooglePlaceAutocomplete({ input: text, radius: 100000, signal });
  const predictions = data.predictions ?? [];
  const places = await Promise.all(predictions.map(({ place_id }) => place_id && knownPlace(place_id, signal)));
  return predictions.flatMap((prediction, index) => {
    const place_info = places[index];
    return place_info ? [{ ...prediction, place_info }] : [];
  });
}

async function knownPlace(placeId: string, signal?: AbortSignal): Promise<PlaceInfo | undefined> {
  try {
    const { data } = await getPlaceInfo({ placeId, signal });
    return data.error_message ? undefined : data.result;
  } catch {
    return undefined;
  }
}

/** What is not known of the place stays empty; the person fills it in. */
export function autocompleteItemToAddressRouteParams({ place_info }: PlaceResult): AddressRouteParams {
  const components = place_info.address_components ?? [];
  const find = (type: string) => components.find(({ types }) => types?.includes(type));
  const short = (type: string) => find(type)?.short_name || find(type)?.long_name;
  const country = countryCode(short('country'));
  const latLong = place_info.geometry?.location;
  return {
    street1: [short('street_number'), find('route')?.long_name || short('route')].filter(Boolean).join(' '),
    city: short('locality') ?? short('political') ?? '',
    state: short('administrative_area_level_1') ?? '',
    zip: short('postal_code') ?? '',
    ...(country && { country }),
    ...(latLong && { latLong }),
  };
}

function countryCode(country?: string): string | undefined {
  if (country === 'CA') return 'CA';
  return country === 'US' || country === 'USA' ? 'USA' : undefined;
}
