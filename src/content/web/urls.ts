import { trackError } from '#/analytics/errors';

/** The only addresses that the app shows in a web view. */
export function isWebAddress(address?: string): address is string {
  return /^https?:\/\//i.test(address ?? '');
}

/** Whether the address names a PDF file. */
export function isPdf(address: string): boolean {
  if (!address) return false;
  try {
    const { pathname } = new URL(address);
    return pathname.split('.').at(-1)?.toLowerCase() === 'pdf';
  } catch (error) {
    trackError(error);
    return false;
  }
}

/** Removes every path segment that a "../" after it takes back. */
export function removeDotDotFromUrl(address: string): string {
  const shorter = address.replace(/[^/]*\/\.\.\//g, '');
  return shorter === address ? address : removeDotDotFromUrl(shorter);
}
