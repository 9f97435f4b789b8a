/** The first letters of the first and the last word. */
export function getInitials(text: string): string {
  const words = text.split(' ');
  const initials = [words[0], words.length > 1 ? words.at(-1) : undefined];
  return initials.map((word) => word?.charAt(0).toUpperCase() ?? '').join('');
}
