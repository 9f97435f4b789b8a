import { onLocalPush } from '../messaging/local';
import type { OnNotificationReceived } from './types';

export const onNotificationReceived: OnNotificationReceived = onLocalPush;
