import { createListeners } from '../listeners';
import type { AppState, AppStateStatus } from './types';

const changes = createListeners<AppStateStatus>();
let status: AppStateStatus = 'active';

export const localAppState: AppState = {
  current: () => status,
  subscribe: changes.add,
  isAvailable: true,
};

/** Leaves the app or comes back to it; a browser does it when its page is hidden or shown. */
export function changeLocalAppState(next: AppStateStatus): void {
  status = next;
  changes.tell(next);
}

if (typeof document !== 'undefined') {
  document.addEventListener('visibilitychange', () => changeLocalAppState(document.hidden ? 'background' : 'active'));
}
