import type { PropsWithChildren } from 'react';

import { AppContexts } from '#/design/testing';

import { ConfirmProfileModalProvider } from './confirmProfileModal';
import { MessageInputProvider, MessageInputTextProvider } from './messageInput';

/** `AppContexts` with what the composers of the community share, for tests that open any screen. */
export function ScreenContexts({ children }: PropsWithChildren) {
  return (
    <AppContexts>
      <MessageInputProvider>
        <MessageInputTextProvider>
          <ConfirmProfileModalProvider>{children}</ConfirmProfileModalProvider>
        </MessageInputTextProvider>
      </MessageInputProvider>
    </AppContexts>
  );
}
