import { linkOpener } from '../linkOpener';
import { createListeners } from '../listeners';
import type { LinkClient } from './types';

const openedURLs = createListeners<string>();

/** Knows no links of a service's own making: every address is handed on as it is. */
export const localLinks: LinkClient = {
  subscribe({ onOpenStart, onOpenComplete }) {
    const report = (uri: string | null) => {
      onOpenStart(uri ? { uri } : {});
      onOpenComplete({ error: null, params: uri ? { '+non_branch_link': uri } : {} });
    };
    const subscriptions = [openedURLs.add(report), linkOpener.onURL(report)];
    void linkOpener.getInitialURL().then(report);
    return () => subscriptions.forEach((unsubscribe) => unsubscribe());
  },
  openURL: openedURLs.tell,
};
