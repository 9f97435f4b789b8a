import { StyleSheet } from 'react-native';

import { cardWidth } from '#/design/tokens/surfaces';

/** What cards have in common. */
export const cardStyles = StyleSheet.create({
  /** Between a card and what stands above it. */
  distance: { marginTop: 15 },
  /** On a page narrower than at the start, a card gives way. */
  fullWidth: { width: cardWidth, maxWidth: '100%' },
});
