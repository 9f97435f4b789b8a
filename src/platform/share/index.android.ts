import { Share } from 'react-native';

import type { OpenShareSheet } from './types';

export const openShareSheet: OpenShareSheet = async (content) => {
  if ('url' in content) {
    const { shareAsync } = await import('expo-sharing');
    await shareAsync(content.url, { mimeType: content.type });
    return { success: true };
  }
  const { message, title, subject } = content;
  const { action, activityType } = await Share.share({ message, title: subject || title }, { dialogTitle: title });
  if (action === Share.dismissedAction) throw new Error('User did not share');
  return { success: true, message: activityType ?? undefined };
};
