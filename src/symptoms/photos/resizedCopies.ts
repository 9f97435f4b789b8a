import { resizePhoto } from '#/platform/photoResizer';

import type { PickedImage, ResizedImage } from './photo';
import { THUMBNAIL_SIZES } from './thumbnailSizes';

const UPLOAD_SIZE = 550;
const UPLOAD_QUALITY = 90;

/** A copy that fits within the size. Rejects when the photo can't be read. */
export async function getResizedImageUriAndBase64String(
  image: PickedImage,
  width: number,
  height: number,
  quality: number,
): Promise<ResizedImage> {
  const { data, mime } = image;
  const format = mime === 'image/jpeg' ? 'JPEG' : 'PNG';
  const base64String = await resizePhoto({ data, mime, width, height, format, quality });
  return { imageData: image, imageUri: `data:${mime};base64,${base64String}`, base64String };
}

/** The copy that the server keeps for looking at. */
export const makeUploadCopy = (image: PickedImage) =>
  getResizedImageUriAndBase64String(image, UPLOAD_SIZE, UPLOAD_SIZE, UPLOAD_QUALITY);

/** The small copy that comes with the log, in Base64. */
export async function makeLogCopy(image: PickedImage): Promise<string> {
  const { width, height } = THUMBNAIL_SIZES.SYMPTOM_LOG_IMAGE;
  const { base64String } = await getResizedImageUriAndBase64String(image, width, height, 100);
  return base64String;
}
