/** Blanks alone are no answer. */
export function isValueEmpty(value: string | null | undefined): boolean {
  return !value?.trim();
}
