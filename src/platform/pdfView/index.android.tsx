import { lazy, Suspense, useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { newDocumentName, removeDocument } from '../leftovers/documents';
import type { PdfViewProps } from './types';

const PhonePdfView = lazy(() => import('react-native-pdf'));

export function PdfView({ uri, onError, style, testID }: PdfViewProps) {
  // Without a name of ours, the view makes one out of the whole text of a data URI before it opens.
  const [cacheFileName] = useState(newDocumentName);
  useEffect(() => () => removeDocument(cacheFileName), [cacheFileName]);

  return (
    <View style={[{ flex: 1 }, style]} testID={testID}>
      <Suspense fallback={null}>
        <PhonePdfView
          source={{ uri, cacheFileName }}
          trustAllCerts={false}
          renderActivityIndicator={() => <ActivityIndicator />}
          onError={onError}
          style={{ flex: 1 }}
        />
      </Suspense>
    </View>
  );
}
