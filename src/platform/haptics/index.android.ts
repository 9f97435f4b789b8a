import { AndroidHaptics, performAndroidHapticsAsync } from 'expo-haptics';

import type { HapticKind, PlayHaptic } from './types';

const haptics: Record<HapticKind, AndroidHaptics> = {
  impactLight: AndroidHaptics.Keyboard_Tap,
  impactMedium: AndroidHaptics.Virtual_Key,
  impactHeavy: AndroidHaptics.Long_Press,
  notificationSuccess: AndroidHaptics.Confirm,
  notificationWarning: AndroidHaptics.Long_Press,
  notificationError: AndroidHaptics.Reject,
  selection: AndroidHaptics.Clock_Tick,
  rigid: AndroidHaptics.Context_Click,
  soft: AndroidHaptics.Text_Handle_Move,
};

export const playHaptic: PlayHaptic = (kind) => void performAndroidHapticsAsync(haptics[kind]);
