import VendorMaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, View } from 'react-native';

import type { MaskedViewProps } from './types';

/** Shows its children in the shape of a mask. */
export function MaskedView({ mask, children, style, testID }: MaskedViewProps) {
  return (
    <View style={style}>
      {mask}
      <VendorMaskedView
        // The graphics chip would go on with the first picture of a mask that changes.
        androidRenderingMode="software"
        importantForAccessibility="no-hide-descendants"
        maskElement={<>{mask}</>}
        style={StyleSheet.absoluteFill}
        testID={testID}
      >
        {children}
      </VendorMaskedView>
    </View>
  );
}
