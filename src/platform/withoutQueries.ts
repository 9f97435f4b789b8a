const QUERIES = [
  // A path that ends in what was typed into a search. Apostrophes stand in addresses as they are.
  /(\/search\/)[^\s"<>?#]+/g,
  // After a path, whatever it holds.
  /(\/[^\s"'<>?#]*)\?[^\s"'<>#]+/g,
  // Parameters with names, wherever they stand.
  /()\?[\w.~%[\]-]+=[^\s"'<>#]*/g,
];

/** The text with its addresses cut short: the query part tells what people look for, and sometimes who they are. */
export function withoutQueries(text: string): string {
  return QUERIES.reduce((clean, query) => clean.replace(query, '$1'), text);
}
