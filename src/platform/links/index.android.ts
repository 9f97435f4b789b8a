import { buildSettings } from '../buildSettings';
import { localLinks } from './local';
import type { LinkClient } from './types';

const branch = () => import('react-native-branch').then((module) => module.default);

const branchLinks: LinkClient = {
  subscribe({ onOpenStart, onOpenComplete }) {
    const subscribing = branch().then((client) =>
      client.subscribe({
        onOpenStart,
        onOpenComplete: ({ error, params }) => onOpenComplete({ error: error ?? null, params }),
      }),
    );
    return () => void subscribing.then((unsubscribe) => unsubscribe());
  },
  openURL: (url) => void branch().then((client) => client.openURL(url)),
};

export const links = buildSettings.RN_BRANCH_KEY ? branchLinks : localLinks;
