import { useBackKey } from './useBackKey';

/** Answers the device's back key while it is drawn. */
export function BackKey({ answer }: { answer: () => boolean }) {
  useBackKey(answer);
  return null;
}
