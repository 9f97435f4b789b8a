import type { ImageStyle, StyleProp } from 'react-native';

export interface ImageSize {
  width: number;
  height: number;
}

/** An asset of the app or an address. */
export type ImageSource = number | string | { uri?: string };

export interface CachedImageProps {
  source: ImageSource;
  contentFit?: 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';
  priority?: 'low' | 'normal' | 'high';
  /** Told with the picture's own size. */
  onLoad?(size: ImageSize): void;
  onError?(): void;
  /** What screen readers say; without it they pass the picture over. */
  alt?: string;
  style?: StyleProp<ImageStyle>;
  testID?: string;
}

/** Rejects when one of the pictures can't be had. */
export type PrefetchImages = (addresses: string[]) => Promise<void>;

/** The picture's own size; rejects when it can't be had. */
export type GetImageSize = (address: string) => Promise<ImageSize>;
