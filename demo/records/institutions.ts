/*
 * Searches a fixed list by words and kind, sorts the matches by distance if the query has a
 * position, and returns the first 25 without their coordinates.
 */
import type { Api } from '../api';
import { optional, read, text } from '../input';
import { institutions, type Institution } from './institutionsData';

const mostResults = 25;

/** The search for providers and facilities; the nearest come first when it is known where the person is. */
export function institutionRoutes(api: Api): void {
  api.get('/institutions/search', ({ query }) => {
    const { query: wanted, entityTypes = '' } = read(query, { query: text, entityTypes: optional(text) });
    // A missing coordinate becomes `NaN`, and then the list keeps its own order.
    const position = [Number(query.latitude), Number(query.longitude)] as const;
    const words = wanted.toLowerCase().split(/\s+/).filter(Boolean);
    // `filter` makes a new array, so the sorting below leaves the shared list alone. Every word
    // must match, but one may be in the name and another in a city.
    const found = institutions.filter(
      (one) => (!entityTypes || entityTypes.split('|').includes(one.entityType)) && words.every((word) => isAbout(one, word)),
    );
    if (position.every(Number.isFinite)) found.sort((one, other) => distance(one, position) - distance(other, position));
    return { data: { results: found.slice(0, mostResults).map(({ lat: _lat, lng: _lng, ...one }) => one) } };
  });
}

function isAbout({ name, addresses }: Institution, word: string): boolean {
  return `${name} ${addresses.map(({ city }) => city).join(' ')}`.toLowerCase().includes(word);
}

/**
 * In degrees, which is enough for comparing.
 */
function distance({ lat, lng }: Institution, [latitude, longitude]: readonly [number, number]): number {
  return Math.hypot(lat - latitude, lng - longitude);
}
