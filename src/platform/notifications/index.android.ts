import { NativeModule, requireOptionalNativeModule } from 'expo';

import { buildSettings } from '../buildSettings';
import { onLocalPush } from '../messaging/local';
import type { OnNotificationReceived } from './types';

declare class NotificationEmitter extends NativeModule<{ NotificationReceived(): void }> {}

const onPhonePush: OnNotificationReceived = (listener) => {
  const emitter = requireOptionalNativeModule<NotificationEmitter>('NotificationEmitter');
  const subscription = emitter?.addListener('NotificationReceived', listener);
  return () => subscription?.remove();
};

export const onNotificationReceived = buildSettings.RN_ITERABLE_MOBILE_SDK_API_KEY ? onPhonePush : onLocalPush;
