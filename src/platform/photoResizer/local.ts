import { fittedSize } from './fittedSize';
import type { ResizePhoto } from './types';

/** The browser's own means. Where there are none, the photo stays as it is. */
export const resizeLocalPhoto: ResizePhoto = async ({ data, mime, format, quality, ...box }) => {
  if (typeof document === 'undefined') return data;
  const picture = new Image();
  picture.src = `data:${mime};base64,${data}`;
  await picture.decode();

  const { width, height } = fittedSize({ width: picture.naturalWidth, height: picture.naturalHeight }, box);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')?.drawImage(picture, 0, 0, width, height);
  const copy = canvas.toDataURL(format === 'JPEG' ? 'image/jpeg' : 'image/png', quality / 100);
  return copy.slice(copy.indexOf(',') + 1);
};
