import VendorMaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, View } from 'react-native';

import type { MaskedViewProps } from './types';

/** Shows its children in the shape of a mask. */
export function MaskedView({ mask, children, style, testID }: MaskedViewProps) {
  return (
    <View style={style}>
      {mask}
      <VendorMaskedView
        // The graphics chip would take the mask's first picture and keep it.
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
