import { element, openDialog } from '../browserDialog';
import type { AuthSessionResult, InAppBrowser } from './types';

const fullScreen = {
  display: 'flex',
  flexDirection: 'column',
  width: '100vw',
  height: '100vh',
  maxWidth: 'none',
  maxHeight: 'none',
};
const closeButtonStyles = {
  alignSelf: 'end',
  minHeight: '48px',
  padding: '0 16px',
  border: 'none',
  background: 'none',
  font: '600 16px system-ui, sans-serif',
  cursor: 'pointer',
};

let endSession: ((result: AuthSessionResult) => void) | undefined;

/**
 * Shows the page in a frame over the app until it lands on `redirectUrl`, a page of the app's own server. That page may
 * be the app itself, so scripts don't run in the frame.
 */
export const localInAppBrowser: InAppBrowser = {
  async warmup() {},
  isAvailable: async () => typeof document !== 'undefined',
  openAuth: (url, redirectUrl) =>
    new Promise((resolve) => {
      const frame = element('iframe', { flex: '1', border: 'none' });
      frame.title = 'Sign in';
      frame.sandbox.add('allow-forms', 'allow-same-origin');
      frame.src = url;
      const closeButton = element('button', closeButtonStyles, 'Close');
      const dialog = openDialog(fullScreen, [closeButton, frame], cancel);
      const steps = window.history.length;

      function finish(result: AuthSessionResult): void {
        dialog.remove();
        // The frame's pages have become steps of the browser's back button, which now lead nowhere.
        if (window.history.length > steps) window.history.go(steps - window.history.length);
        endSession = undefined;
        resolve(result);
      }
      function cancel(): void {
        finish({ type: 'cancel' });
      }

      endSession = finish;
      closeButton.addEventListener('click', cancel);
      frame.addEventListener('load', () => {
        const address = frame.contentDocument?.location.href;
        if (address?.split('?')[0] === redirectUrl) finish({ type: 'success', url: address });
      });
    }),
  close: dismiss,
  closeAuth: dismiss,
};

async function dismiss(): Promise<void> {
  endSession?.({ type: 'dismiss' });
}
