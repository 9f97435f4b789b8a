import { Image, type ImageLoadEvent } from 'react-native';

import type { CachedImageProps, GetImageSize, ImageSize, PrefetchImages } from './types';

const resizeModes = {
  cover: 'cover',
  contain: 'contain',
  fill: 'stretch',
  none: 'center',
  'scale-down': 'contain',
} as const;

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
      onLoad={(event) => onLoad?.(sizeFrom(event))}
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

/** A browser names the element in place of the picture. */
function sizeFrom({ nativeEvent }: ImageLoadEvent): ImageSize {
  if ('source' in nativeEvent) return nativeEvent.source;
  const { naturalWidth: width, naturalHeight: height } = (nativeEvent as Event).target as HTMLImageElement;
  return { width, height };
}
