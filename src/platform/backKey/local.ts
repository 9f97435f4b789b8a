import type { BackKeyHandler, OnBackKey } from './types';

const handlers: BackKeyHandler[] = [];

export const onLocalBackKey: OnBackKey = (handler) => {
  handlers.push(handler);
  return () => {
    const index = handlers.lastIndexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
};

/** Asks the handlers, newest first; gives whether one has dealt with the press. */
export function pressLocalBackKey(): boolean {
  return [...handlers].reverse().some((handler) => handler());
}

/** Goes to the page before the app, if there is one. */
export function exitLocalApp(): void {
  if (typeof document !== 'undefined') window.history.go(-2);
}

/**
 * The browser's back button leaves a page for the one before it. So the app stands on a second entry of the history:
 * a press lands on the first one, asks the handlers, and steps forward again unless nobody wanted the press.
 */
function answerBackButton(): void {
  if (pressLocalBackKey()) standOnSecondEntry();
  else window.history.back();
}

function standOnSecondEntry(): void {
  window.history.pushState(null, '');
}

if (typeof document !== 'undefined') {
  standOnSecondEntry();
  window.addEventListener('popstate', answerBackButton);
}
