import { lazy, Suspense } from 'react';
import { ActivityIndicator, View } from 'react-native';

import type { PdfViewProps } from './types';

const PhonePdfView = lazy(() => import('react-native-pdf'));

export function PdfView({ uri, onError, style, testID }: PdfViewProps) {
  return (
    <View style={[{ flex: 1 }, style]} testID={testID}>
      <Suspense fallback={null}>
        <PhonePdfView
          source={{ uri }}
          trustAllCerts={false}
          renderActivityIndicator={() => <ActivityIndicator />}
          onError={onError}
          style={{ flex: 1 }}
        />
      </Suspense>
    </View>
  );
}
