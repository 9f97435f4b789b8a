type Query = Record<string, string | undefined>;

/** One page of a list; `next` is the address of the following one and missing on the last. */
export function page<Item>(items: readonly Item[], path: string, query: Query) {
  const number = positive(query.page, 1);
  const limit = Math.min(positive(query.limit, 10), 100);
  const end = number * limit;
  const results = items.slice(end - limit, end);
  if (end >= items.length) return { results, totalResults: items.length };

  const following = Object.entries({ ...query, page: String(number + 1), limit: String(limit) });
  return { results, totalResults: items.length, next: `${path}?${new URLSearchParams(following.flatMap(oneByOne))}` };
}

/** A parameter that came several times is a list. */
function oneByOne([name, value]: [string, string | string[] | undefined]): [string, string][] {
  return [value ?? []].flat().map((one) => [name, one]);
}

function positive(text: string | undefined, otherwise: number): number {
  const value = Number(text);
  return Number.isSafeInteger(value) && value > 0 ? value : otherwise;
}
