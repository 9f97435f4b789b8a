import { Image } from 'expo-image';

import type { CachedImageProps, GetImageSize, PrefetchImages } from './types';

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

/** Measures what is then shown: the framework's own measure would load the picture into a second cache. */
export const getImageSize: GetImageSize = async (address) => {
  const picture = await Image.loadAsync(address);
  const { width, height } = picture;
  picture.release();
  return { width, height };
};

export const prefetchImages: PrefetchImages = async (addresses) => {
  if (!(await Image.prefetch(addresses))) throw new Error('Not all pictures could be fetched');
};
