export function capitalize(text: string | null | undefined): string {
  return text ? text.charAt(0).toUpperCase() + text.slice(1) : '';
}

const WORDS = /\p{Lu}+(?!\p{Ll})|\p{Lu}?\p{Ll}+|\p{N}+|[\p{L}]+/gu;

/** "breast cancer" gives "BreastCancer"; screens build test ids with it. */
export function pascaleCase(text: string | null | undefined): string {
  const words = text?.match(WORDS) ?? [];
  return words.map((word) => capitalize(word.toLowerCase())).join('');
}
