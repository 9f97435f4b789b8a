import { trackError } from '#/analytics/errors';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

export interface ToastAction {
  label: string;
  onPress?: () => void;
  appAction?: DataDrivenAction;
}

export interface ToastContent {
  message: string;
  /** Milliseconds; 4000 when absent or 0. */
  duration?: number;
  action?: ToastAction;
  /** Adds an "OK" button when there is no action. */
  ensureDismissable?: boolean;
  /** A request is dropped while a toast of the same key is queued or on screen. */
  uniqueKey?: string;
}

export type ToastRequest = string | ToastContent;

type DisplayToast = (request: ToastRequest) => void;

let markReady: (ready: true) => void;
/** Settles once the app root can show toasts. */
export const toastServiceReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

/** The way to the toast queue for code outside components. */
export class ToastService {
  displayToastFn?: DisplayToast;
  private emptyQueueFn?: () => void;

  updateDisplayToastFnRef(displayToast: DisplayToast) {
    this.displayToastFn = displayToast;
    markReady(true);
  }

  updateEmptyQueueFnRef(emptyQueue: () => void) {
    this.emptyQueueFn = emptyQueue;
  }

  /** For a logout: they speak to the person who leaves, and their buttons act for them. */
  clearToasts() {
    this.emptyQueueFn?.();
  }

  /** Loses the request when the app root has not drawn yet: `displayToastAsync` waits instead. */
  displayToast(toast: ToastRequest) {
    if (this.displayToastFn) return this.displayToastFn(toast);
    trackError('displayToast was called before function could be referenced.', { toast }, { reportToAmplitude: false });
  }
}

export const toastService = new ToastService();

export async function displayToastAsync(toast: ToastRequest) {
  await toastServiceReady;
  toastService.displayToast(toast);
}
