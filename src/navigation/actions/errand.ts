import { createWatched } from '#/base/watched';

import { pageGuard } from '../currentRoute';

/** What somebody has sent the app to do. It may take long, and they needn't wait for it. */
export interface Errand {
  /** Opens something, unless the person has gone on to another page meanwhile. They are where it leads, then. */
  leadTo: (open: () => unknown) => Promise<void>;
  /** Whether the person is still where they were. */
  isAwaited: () => boolean;
}

/** What the app is busy with. */
export const errandsUnderWay = createWatched<readonly Errand[]>([]);

/** To be called where the person is when they ask for it. */
export function startErrand(): Errand {
  let isStillThere = pageGuard();
  return {
    async leadTo(open) {
      if (!isStillThere()) return;
      await open();
      isStillThere = pageGuard();
    },
    isAwaited: () => isStillThere(),
  };
}

/** Runs an errand of its own, and lets whoever waits for it see that. */
export async function runErrand(run: (errand: Errand) => Promise<void>): Promise<void> {
  const errand = startErrand();
  errandsUnderWay.set([...errandsUnderWay.get(), errand]);
  await run(errand).finally(() => errandsUnderWay.set(errandsUnderWay.get().filter((other) => other !== errand)));
}
