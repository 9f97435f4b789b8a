/**
 * In a browser the identity client accepts no address but one of the page's own origin. This one has no scripts: the
 * browser would name it, with its authorization code, in a note that it blocked them.
 */
export function redirectAddress(_purpose: 'auth' | 'logout'): string {
  return `${window.location.origin}/signed-in`;
}
