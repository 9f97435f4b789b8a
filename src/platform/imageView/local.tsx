import { Image, type ImageLoadEvent } from 'react-native';

import type { CachedImageProps, GetImageSize, ImageSize, ImageSource, PrefetchImages } from './types';

const resizeModes = {
  cover: 'cover',
  contain: 'contain',
  fill: 'stretch',
  none: 'center',
  'scale-down': 'contain',
} as const;

/** An asset of the app has the size that its screen gives it. */
const NO_SIZE: ImageSize = { width: 0, height: 0 };

/** The browser keeps pictures by itself. */
export function LocalCachedImage({
  source,
  contentFit = 'cover',
  onLoad,
  alt,
  priority: _,
  ...props
}: CachedImageProps) {
  return (
    <Image
      {...props}
      source={typeof source === 'string' ? { uri: source } : source}
      resizeMode={resizeModes[contentFit]}
      onLoad={onLoad && (({ nativeEvent }) => tellSize(nativeEvent, source, onLoad))}
      alt={alt}
      accessible={Boolean(alt)}
    />
  );
}

export const prefetchLocalImages: PrefetchImages = async (addresses) => {
  await Promise.all(addresses.map((address) => Image.prefetch(address)));
};

/** A browser's `getSize` knows callbacks only. */
export const getLocalImageSize: GetImageSize = (address) =>
  new Promise((resolve, reject) => Image.getSize(address, (width, height) => resolve({ width, height }), reject));

/** A browser's event has lost its picture by the time it is told: the picture is measured anew, from what it keeps. */
function tellSize(event: ImageLoadEvent['nativeEvent'], source: ImageSource, tell: (size: ImageSize) => void): void {
  if ('source' in event) return tell(event.source);
  const address = typeof source === 'object' ? source.uri : source;
  if (typeof address !== 'string') return tell(NO_SIZE);
  getLocalImageSize(address).then(tell, () => tell(NO_SIZE));
}
