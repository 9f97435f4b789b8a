import type { CopyText } from './types';

export const copyText: CopyText = async (text) => {
  const { setStringAsync } = await import('expo-clipboard');
  await setStringAsync(text);
};
