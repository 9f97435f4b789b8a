import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { InFront } from './InFront';
import { useLayer } from './layers';

interface Props {
  /** What is only hidden gets the focus back when it is shown again. */
  isShown?: boolean;
  children: ReactNode;
}

/** Around what floats over the pages, such as a button, below all that opens. It stands outside the contexts of the screen. */
export function Floating({ isShown = true, children }: Props) {
  const content = (
    <InFront isFloating isInFront={isShown} pointerEvents="box-none" style={isShown ? StyleSheet.absoluteFill : styles.hidden}>
      {children}
    </InFront>
  );
  useLayer('floating', content);
  return null;
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
