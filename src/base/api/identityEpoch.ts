/**
 * Who the device belongs to changes at every sign-in and logout. Work that waits for an answer (a request, loading or
 * routing the user) takes an `identityGuard` when it begins, and ends without writing anything once that says false.
 */
let epoch = 0;

/** Called by whatever signs a person in or out, before it removes or writes anything of theirs. */
export function startIdentityEpoch(): void {
  epoch += 1;
}

/** Gives a function that answers true until somebody signs in or out. */
export function identityGuard(): () => boolean {
  const begunIn = epoch;
  return () => begunIn === epoch;
}
