/** The first element of a list whose first element is text, else the empty text. */
export function getFirstElementIfString(value: unknown): string {
  return Array.isArray(value) && typeof value[0] === 'string' ? value[0] : '';
}

/** Key and value pairs in plain character order of their keys: "B" comes before "a". */
export function objectToSortedArray<Value>(object: Record<string, Value>): [string, Value][] {
  return Object.entries(object).sort(([a], [b]) => (a < b ? -1 : 1));
}

export function onlyExistingItems<Item>(list: readonly (Item | null | undefined)[]): Item[] {
  return list.filter((item) => item != null);
}

/** What a record holds under a key that comes from elsewhere, never what every object inherits. */
export function ownValue<Value>(record: Partial<Record<string, Value>> | undefined, key: string | number): Value | undefined {
  return record && Object.hasOwn(record, key) ? record[key] : undefined;
}
