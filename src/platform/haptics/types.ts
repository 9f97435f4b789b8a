export type HapticKind =
  | 'impactLight'
  | 'impactMedium'
  | 'impactHeavy'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'notificationError'
  | 'selection'
  | 'rigid'
  | 'soft';

/** Never vibrates in place of a haptic, and stays silent for people who have turned haptics off. */
export type PlayHaptic = (kind: HapticKind) => void;
