/**
 * Who the device belongs to changes at every sign-in and logout. Work that waits for an answer (a request, loading or
 * routing the user) takes an `identityGuard` when it begins, and ends without writing anything once that says false.
 */
let epoch = 0;

const waiting = new Set<() => void>();

/** Called by whatever signs a person in or out, before it removes or writes anything of theirs. */
export function startIdentityEpoch(): void {
  epoch += 1;
  for (const giveUp of waiting) giveUp();
  waiting.clear();
}

/** Gives a function that answers true until somebody signs in or out. */
export function identityGuard(): () => boolean {
  const begunIn = epoch;
  return () => begunIn === epoch;
}

/**
 * The same answer, but whoever waits for it learns at once when somebody signs in or out. So what they still do about it (put
 * an old list back, say that something failed) is done before the lists and messages of the person who leaves are removed.
 */
export function whileSamePerson<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const giveUp = () => reject(new Error('The person has signed out.'));
    waiting.add(giveUp);
    void answer.then(resolve, reject).finally(() => waiting.delete(giveUp));
  });
}
