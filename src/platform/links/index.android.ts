import { buildSettings } from '../buildSettings';
import { isReloaded } from '../reload/reloadMark';
import { localLinks } from './local';
import type { LinkClient } from './types';

/** The opening of the app itself is not announced; every later one is. */
let isAwaited = true;

const branch = () => import('react-native-branch').then((module) => module.default);

const branchLinks: LinkClient = {
  subscribe({ onOpenStart, onOpenComplete }) {
    const report: typeof onOpenComplete = (open) => {
      // At each return to the foreground the client asks for a session once more, and tells what came of that too.
      if (!isAwaited) return;
      isAwaited = false;
      onOpenComplete(open);
    };
    const subscribing = branch().then((client) => {
      if (isReloaded()) {
        client.skipCachedEvents();
        report({ error: null, params: {} });
      }
      return client.subscribe({
        onOpenStart(open) {
          isAwaited = true;
          onOpenStart(open);
        },
        onOpenComplete({ error, params }) {
          if (!error?.includes('already happened')) report({ error: error ?? null, params });
        },
      });
    });
    return () => void subscribing.then((unsubscribe) => unsubscribe());
  },
  openURL: (url) => void branch().then((client) => client.openURL(url)),
};

export const links = buildSettings.RN_BRANCH_KEY ? branchLinks : localLinks;
