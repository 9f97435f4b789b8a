/** First letters of the first and the last word. */
export function getInitials(text: string): string {
  const words = text.split(' ');
  const [first = ''] = words;
  const last = words.length > 1 ? (words.at(-1) ?? '') : '';
  return (firstLetter(first) + firstLetter(last)).toUpperCase();
}

const TITLES = /\b(dr|md|mph|m\.d|phd|do|dds|dmd|pharmd|pa-c|pa|np|rn)\b/gi;

/** The initials of a doctor, without titles and degrees. */
export function getDoctorInitials(name: string): string {
  return getInitials(name.replace(TITLES, '').replace(/[,.]/g, '').trim());
}

/** Some letters take two places in a text. */
function firstLetter(word: string): string {
  return [...word][0] ?? '';
}
