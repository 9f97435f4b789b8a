import { createWatched, useOnce } from '#/base/watched';

/** Scrolling down counts only further down than this. */
const TOP_AREA = 50;

/** Follows a scroll view without redrawing anybody: `isScrolledDown` changes only when the direction turns. */
export function useScrollDirection() {
  return useOnce(() => {
    const isScrolledDown = createWatched(false);
    let lastOffset = 0;

    function followScroll(offset: number) {
      const isGoingDown = offset > lastOffset;
      lastOffset = offset;
      if (!isGoingDown) isScrolledDown.set(false);
      else if (offset > TOP_AREA) isScrolledDown.set(true);
    }

    return { isScrolledDown, followScroll };
  });
}
