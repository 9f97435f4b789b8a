export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?(): void;
}

export interface AlertContent {
  title: string;
  message?: string;
  /** One button "OK" when none is given. */
  buttons?: AlertButton[];
  /** Whether a tap beside the alert, or the back key, closes it. Off unless set. */
  cancelable?: boolean;
}

export type ShowAlert = (alert: AlertContent) => void;
