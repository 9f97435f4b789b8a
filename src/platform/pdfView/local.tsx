import { View } from 'react-native';

import type { PdfViewProps } from './types';

/** The browser's own viewer draws the document. */
export function LocalPdfView({ uri, style, testID }: PdfViewProps) {
  return (
    <View style={[{ flex: 1 }, style]} testID={testID}>
      <iframe src={uri} title="Document" style={{ flex: 1, border: 'none' }} />
    </View>
  );
}
