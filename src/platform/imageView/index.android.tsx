import { Image } from 'expo-image';

import type { CachedImageProps, PrefetchImages } from './types';

export { getLocalImageSize as getImageSize } from './local';

export function CachedImage({ onLoad, onError, alt, ...props }: CachedImageProps) {
  return (
    <Image
      {...props}
      alt={alt}
      accessible={Boolean(alt)}
      onLoad={({ source }) => onLoad?.(source)}
      onError={() => onError?.()}
    />
  );
}

export const prefetchImages: PrefetchImages = async (addresses) => {
  if (!(await Image.prefetch(addresses))) throw new Error('Not all pictures could be fetched');
};
