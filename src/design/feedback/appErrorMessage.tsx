import { createContext, useContext, useEffect } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

/** The text of the app-wide error dialog; empty while there is none. */
interface AppErrorMessage {
  appErrorMessage: Watched<string>;
  setAppErrorMessage: (message: string) => void;
}

const AppErrorContext = createContext<AppErrorMessage>({
  appErrorMessage: createWatched(''),
  setAppErrorMessage: () => {},
});

export const AppErrorContextProvider = AppErrorContext.Provider;

let markReady: (ready: true) => void;
/** Settles when the app's root has mounted. */
export const appErrorMessageServiceReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

class AppErrorMessageService {
  private setter: AppErrorMessage['setAppErrorMessage'] = () => {};

  updateSetAppErrorMessageFn(setter: AppErrorMessage['setAppErrorMessage']) {
    this.setter = setter;
    markReady(true);
  }

  setAppErrorMessage(message: string) {
    this.setter(message);
  }
}

const appErrorMessageService = new AppErrorMessageService();

export async function setAppErrorMessageAsync(message: string): Promise<void> {
  await appErrorMessageServiceReady;
  appErrorMessageService.setAppErrorMessage(message);
}

/** Called once by the app's root. */
export function useAppErrorMessageContextProviderValue(): AppErrorMessage {
  const value = useOnce(() => {
    const appErrorMessage = createWatched('');
    return { appErrorMessage, setAppErrorMessage: appErrorMessage.set };
  });
  useEffect(() => appErrorMessageService.updateSetAppErrorMessageFn(value.setAppErrorMessage), [value]);
  return value;
}

export function useAppErrorMessageContext() {
  const { appErrorMessage, setAppErrorMessage } = useContext(AppErrorContext);
  return { appErrorMessage: useWatched(appErrorMessage), setAppErrorMessage };
}

/** For screens that only set the message: they are not redrawn by it. */
export function useAppErrorMessage() {
  return useContext(AppErrorContext).setAppErrorMessage;
}
