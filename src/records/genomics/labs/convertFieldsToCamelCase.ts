/** Names the fields of a record as the app does: `first_name` becomes `firstName`. */
export function convertFieldsToCamelCase(fields?: Record<string, unknown> | null): Record<string, unknown> | null | undefined {
  if (!fields) return fields;
  const toCamelCase = (name: string) => name.replace(/_([a-z])/g, (_match, letter: string) => letter.toUpperCase());
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [toCamelCase(name), value]));
}
