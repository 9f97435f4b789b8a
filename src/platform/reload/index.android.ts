import { reloadAppAsync } from 'expo';

import { markReload } from './reloadMark';
import type { ReloadApp } from './types';

export const reloadApp: ReloadApp = async () => {
  markReload();
  await reloadAppAsync();
};
