export {
  getLocalImageSize as getImageSize,
  LocalCachedImage as CachedImage,
  prefetchLocalImages as prefetchImages,
} from './local';
