type Query = Record<string, string | undefined>;

/** One page of a list; `next` is the address of the following one and missing on the last. */
export function page<Item>(items: readonly Item[], path: string, query: Query) {
  const number = positive(query.page, 1);
  const limit = Math.min(positive(query.limit, 10), 100);
  const end = number * limit;
  const results = items.slice(end - limit, end);
  if (end >= items.length) return { results, totalResults: items.length };

  const following = new URLSearchParams({ ...definedValues(query), page: String(number + 1), limit: String(limit) });
  return { results, totalResults: items.length, next: `${path}?${following}` };
}

function positive(text: string | undefined, otherwise: number): number {
  const value = Number(text);
  return Number.isSafeInteger(value) && value > 0 ? value : otherwise;
}

function definedValues(query: Query): Record<string, string> {
  return Object.fromEntries(Object.entries(query).flatMap(([name, value]) => (typeof value === 'string' ? [[name, value]] : [])));
}
