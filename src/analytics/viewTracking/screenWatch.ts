import type { RefObject } from 'react';
import { Dimensions, type View } from 'react-native';

const TICK_MS = 1000;

/** An element whose place on the screen is looked at once a second while its screen has focus. */
export interface WatchedElement {
  view: RefObject<View | null>;
  /** Share of the height that must be on screen, 0 to 1. */
  threshold: number;
  /** Told each change, and every second look at an element that stays in sight. True ends the watch. */
  onChange: (isVisible: boolean) => boolean | void;
}

/** The one timer of a screen and what it looks at. */
class ScreenWatch {
  private readonly reported = new Map<WatchedElement, boolean>();
  private timer?: ReturnType<typeof setInterval>;

  add(element: WatchedElement): void {
    this.reported.set(element, false);
    this.timer ??= setInterval(() => this.lookAtAll(), TICK_MS);
  }

  remove(element: WatchedElement): void {
    this.reported.delete(element);
    if (!this.isOver) return;
    clearInterval(this.timer);
    this.timer = undefined;
  }

  get isOver(): boolean {
    return this.reported.size === 0;
  }

  private lookAtAll(): void {
    for (const element of this.reported.keys()) {
      element.view.current?.measureInWindow((x, y, width, height) =>
        this.evaluate(element, isInSight({ x, y, width, height }, element.threshold)),
      );
    }
  }

  private evaluate(element: WatchedElement, isVisible: boolean): void {
    const wasVisible = this.reported.get(element);
    if (wasVisible === undefined) return;
    const isNews = isVisible !== wasVisible;
    this.reported.set(element, isNews && isVisible);
    if (isNews && element.onChange(isVisible)) this.remove(element);
  }
}

const watches = new Map<string, ScreenWatch>();

/** To be called at the screen's focus. The function that comes back ends the watch. */
export function watchElement(screenKey: string, element: WatchedElement): () => void {
  const watch = watches.get(screenKey) ?? new ScreenWatch();
  watches.set(screenKey, watch);
  watch.add(element);
  return () => {
    watch.remove(element);
    if (watch.isOver && watches.get(screenKey) === watch) watches.delete(screenKey);
  };
}

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** An element must lie within the window's width; of its height the given share is enough. */
export function isInSight({ x, y, width, height }: Place, threshold: number): boolean {
  const window = Dimensions.get('window');
  const right = x + width;
  return height > 0 && shownHeight(y, height, window.height) >= height * threshold && right > 0 && right <= window.width;
}

function shownHeight(top: number, height: number, windowHeight: number): number {
  if (top < 0) return top + height;
  return top + height > windowHeight ? windowHeight - top : height;
}
