/*
 * Suggests streets for typed text, gives the parts of a chosen address, and reports one fixed
 * network location. Nothing is stored between suggestion and details: the `place_id` carries the
 * street's index and the typed house number, so `0-12` means number 12 in the first street of the
 * list.
 */
import type { FastifyInstance } from 'fastify';

import { read, text } from '../input';
import { networkLocation, streets, type Street } from './placesData';

const mostResults = 5;

/** Stands in for the outside services that complete addresses and locate a device by its network. */
export function placeRoutes(app: FastifyInstance): void {
  app.get('/maps/api/place/autocomplete/json', ({ query }) => {
    const { input } = read(query, { input: text });
    // Splits leading digits from the rest: `12 Maple` gives `12` and `maple`. Digits alone leave
    // `wanted` empty.
    const [, houseNumber = '', wanted = ''] = /^\s*(\d*)\s*(.*?)\s*$/.exec(input.toLowerCase()) ?? [];
    // An empty text is contained in every name, so without this line a bare house number would
    // match all streets.
    if (!wanted) return { status: 'ZERO_RESULTS', predictions: [] };
    // The index is the one in the full list, not among the matches, because the details route
    // looks it up there.
    const found = streets.flatMap((street, index) =>
      `${street.name} ${street.city}`.toLowerCase().includes(wanted) ? [prediction(street, `${index}-${houseNumber}`)] : [],
    );
    return { status: found.length ? 'OK' : 'ZERO_RESULTS', predictions: found.slice(0, mostResults) };
  });

  app.get('/maps/api/place/details/json', ({ query }) => {
    const { place_id } = read(query, { place_id: text });
    const [index = '', houseNumber = ''] = place_id.split('-');
    // An index that is no number or lies beyond the list finds nothing and is answered with
    // `NOT_FOUND`.
    const street = streets[Number(index)];
    if (!street) return { status: 'NOT_FOUND', error_message: 'There is no such place.' };
    const { lat, lng } = street;
    const result = { place_id, address_components: components(street, houseNumber), geometry: { location: { lat, lng } } };
    return { status: 'OK', result };
  });

  app.post('/geolocation/v1/geolocate', () => ({ location: networkLocation, accuracy: 5000 }));
}

function prediction(street: Street, place_id: string) {
  // Empty when no number was typed; `filter(Boolean)` then keeps a leading space out of the main
  // text.
  const [, houseNumber] = place_id.split('-');
  const country = street.country === 'CA' ? 'Canada' : 'USA';
  return {
    place_id,
    structured_formatting: {
      main_text: [houseNumber, street.name].filter(Boolean).join(' '),
      secondary_text: [street.city ?? street.county, street.state, country].join(', '),
    },
  };
}

function components({ name, city, county, state, zip, country }: Street, houseNumber: string) {
  // A missing or empty value yields no component at all, so a street outside towns has no
  // `locality`, and an address without a number no `street_number`.
  const component = (types: string[], value?: string) => (value ? [{ long_name: value, short_name: value, types }] : []);
  return [
    ...component(['street_number'], houseNumber),
    ...component(['route'], name),
    ...component(['locality', 'political'], city),
    ...component(['administrative_area_level_2', 'political'], county),
    ...component(['administrative_area_level_1', 'political'], state),
    ...component(['country', 'political'], country),
    ...component(['postal_code'], zip),
  ];
}
