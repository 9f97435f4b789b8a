import { StyleSheet, View } from 'react-native';

import type { MaskedViewProps } from './types';

/**
 * A browser can't take a piece of the page as a mask, but it can blend. The children, seen through the mask turned black on
 * white, stay in its shape alone; multiplied with what lies below, the white around it is gone too. That needs a ground
 * without transparency.
 */
export function LocalMaskedView({ mask, children, style, testID }: MaskedViewProps) {
  return (
    <View style={[joinsParent, style]}>
      {mask}
      <View aria-hidden style={[StyleSheet.absoluteFill, styles.blended, cutOnce]} testID={testID}>
        {children}
        <View style={[StyleSheet.absoluteFill, styles.mask]}>{mask}</View>
      </View>
    </View>
  );
}

/** Else the framework makes each view a layer of its own, and there would be nothing below to blend with. */
const joinsParent: object = { zIndex: 'auto' };

/** Hidden overflow cuts each layer by itself, which leaves a thin frame where an edge lies between two pixels. */
const cutOnce: object = { clipPath: 'inset(0)' };

const styles = StyleSheet.create({
  blended: { mixBlendMode: 'multiply' },
  mask: { margin: -1, padding: 1, backgroundColor: 'black', filter: 'invert(1)', mixBlendMode: 'screen' },
});
