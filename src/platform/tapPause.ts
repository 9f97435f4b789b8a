import { element } from './browserDialog';

/** How long, in milliseconds. */
const PAUSE = 300;

let pausedAt = -Infinity;

/**
 * What has just come under the finger takes no press for a moment: nobody has seen it yet. Called for whatever covers the
 * screen, when it comes and when it goes.
 */
export function pauseTaps(): void {
  pausedAt = performance.now();
  if (typeof document !== 'undefined') coverPage();
}

export const areTapsPaused = () => performance.now() - pausedAt < PAUSE;

let cover: HTMLElement | undefined;
let uncovering: ReturnType<typeof setTimeout>;

/** In browsers, a web page within the page would take touches that the app never hears of. */
function coverPage() {
  cover ??= element('div', { position: 'fixed', inset: '0', zIndex: '10000' });
  const dialogs = document.querySelectorAll('dialog[open]');
  // Outside the topmost dialog, nothing can be touched, or cover it.
  (dialogs[dialogs.length - 1] ?? document.body).append(cover);
  clearTimeout(uncovering);
  uncovering = setTimeout(() => cover?.remove(), PAUSE);
}
