import type { CopyText } from './types';

export const copyLocalText: CopyText = (text) => navigator.clipboard.writeText(text);
