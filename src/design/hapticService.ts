import { playHaptic } from '#/platform/haptics';

/** Touch feedback; silent for people who have turned their phone's haptics off. */
export const hapticService = {
  light: () => playHaptic('impactLight'),
  medium: () => playHaptic('impactMedium'),
  heavy: () => playHaptic('impactHeavy'),
  success: () => playHaptic('notificationSuccess'),
  warning: () => playHaptic('notificationWarning'),
  error: () => playHaptic('notificationError'),
  selection: () => playHaptic('selection'),
  rigid: () => playHaptic('rigid'),
  soft: () => playHaptic('soft'),
};
