/** Lets any value be asked for a field: what isn't there is undefined. */
export function fieldsOf(value: unknown): Record<string, unknown> {
  return Object(value);
}
