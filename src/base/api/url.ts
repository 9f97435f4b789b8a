export type QueryParams = Record<string, string | number | boolean | null | undefined>;

/** The path with its parameters. Those without a value are left out. */
export function url(path: string, { queryParams }: { queryParams?: QueryParams } = {}): string {
  if (!queryParams) return path;
  const given = Object.entries(queryParams).flatMap(([name, value]) => (value == null ? [] : [[name, String(value)]]));
  return `${path}?${new URLSearchParams(given)}`;
}
