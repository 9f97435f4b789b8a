declare module '*.png' {
  const source: import('react-native').ImageRequireSource;
  export default source;
}

/** The address of a font file, for browsers. */
declare module '*.woff2' {
  const address: string;
  export default address;
}
