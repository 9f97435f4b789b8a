/** Takes line breaks out, joining what stood on either side, and narrows each run of blanks to one. */
export function processText(text: string) {
  return text
    .trim()
    .replace(/[\r\n]/g, '')
    .replace(/\s{2,}/g, ' ');
}

export const titleCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const biomarkers = new Set([
  'her2+',
  'her2-',
  'er+',
  'er-',
  'pr+',
  'pr-',
  'dcis',
  'hr+',
  'hr-',
  'brca',
  'brca1/2',
]);

/** Title case for a biomarker label, with its abbreviations in capitals. */
export function capitalizeAnnotation(text: string) {
  return text
    .split(' ')
    .map((word) => (biomarkers.has(word) ? word.toUpperCase() : titleCase(word)))
    .join(' ');
}

