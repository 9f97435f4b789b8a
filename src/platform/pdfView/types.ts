import type { StyleProp, ViewStyle } from 'react-native';

export interface PdfViewProps {
  /** A web address or a data URI. */
  uri: string;
  onError?(error: unknown): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
