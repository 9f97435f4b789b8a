import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

/** Where the open keyboard begins, counted from the window's top; undefined while it is closed. */
export function useKeyboardTop(): number | undefined {
  return useSyncExternalStore(subscribe, readKeyboardTop, readKeyboardTop);
}

function subscribe(onChange: () => void) {
  const listeners = [Keyboard.addListener('keyboardDidShow', onChange), Keyboard.addListener('keyboardDidHide', onChange)];
  return () => listeners.forEach((listener) => listener.remove());
}

function readKeyboardTop() {
  return Keyboard.isVisible() ? Keyboard.metrics()?.screenY : undefined;
}
