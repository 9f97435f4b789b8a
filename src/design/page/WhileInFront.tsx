import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { useContext, type ReactNode } from 'react';

/** Draws its children only while the screen around them is in front. Outside every screen, as in a modal, always. */
export function WhileInFront({ children }: { children: ReactNode }) {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return isInScreen ? <WhileFocused>{children}</WhileFocused> : children;
}

function WhileFocused({ children }: { children: ReactNode }) {
  return useIsFocused() ? children : null;
}
