export type QueryParams = Record<string, string | number | boolean | null | undefined | readonly string[]>;

/** The path with its parameters. Those without a value are left out, and a list repeats its name. */
export function url(path: string, { queryParams }: { queryParams?: QueryParams } = {}): string {
  if (!queryParams) return path;
  const given = Object.entries(queryParams).flatMap(([name, value]) =>
    [value ?? []].flat().map((one) => [name, String(one)]),
  );
  return `${path}?${new URLSearchParams(given)}`;
}

/** The path of these parts, each encoded. Names and ids also come with links: none may lead to another address. */
export function pathOf(...segments: (string | number)[]): string {
  const parts = segments.map(String);
  if (parts.some((part) => /^\.{0,2}$/.test(part))) throw new Error('A part of the address is missing.');
  return `/${parts.map(encodeURIComponent).join('/')}`;
}
