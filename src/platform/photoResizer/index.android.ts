import { files } from '../files';
import { fittedSize } from './fittedSize';
import type { ResizePhoto } from './types';

/** The manipulator turns a photo upright when it opens it, and leaves each copy as a file. */
export const resizePhoto: ResizePhoto = async ({ data, mime, format, quality, ...box }) => {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const photo = await ImageManipulator.manipulate(`data:${mime};base64,${data}`).renderAsync();
  const copy = await ImageManipulator.manipulate(photo).resize(fittedSize(photo, box)).renderAsync();
  try {
    const { uri, base64 } = await copy.saveAsync({
      base64: true,
      compress: quality / 100,
      format: format === 'JPEG' ? SaveFormat.JPEG : SaveFormat.PNG,
    });
    await files.deleteFile(uri.replace('file://', ''));
    if (!base64) throw new Error('The resized photo came without its content');
    return base64;
  } finally {
    // Each holds a whole bitmap, which the phone would clear away late.
    photo.release();
    copy.release();
  }
};
