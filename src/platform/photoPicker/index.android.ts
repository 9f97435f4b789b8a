import type { ImagePickerResult } from 'expo-image-picker';

import { files } from '../files';
import type { PhotoPicker, PickingOutcome } from './types';

const vendor = () => import('expo-image-picker');

const PERMISSION_MISSING = 'ERR_USER_REJECTED_PERMISSIONS';

/** At full quality the picker hands the photo on as it is. */
const options = { mediaTypes: 'images', base64: true, exif: true, quality: 1 } as const;

export const photoPicker: PhotoPicker = {
  takePhoto: async () => outcomeOf((await vendor()).launchCameraAsync(options)),
  choosePhoto: async () => outcomeOf((await vendor()).launchImageLibraryAsync(options)),
};

async function outcomeOf(picking: Promise<ImagePickerResult>): Promise<PickingOutcome> {
  try {
    const { assets } = await picking;
    const [asset] = assets ?? [];
    if (!asset) return 'cancelled';
    const { uri, base64, mimeType, exif } = asset;
    // The picker's own copy: the content is in the record.
    files.deleteFile(uri.replace('file://', '')).catch(() => {});
    return { photo: { data: base64 ?? '', mime: mimeType ?? 'image/jpeg', exif: exif ?? undefined } };
  } catch (error) {
    if (Object(error).code === PERMISSION_MISSING) return 'notAllowed';
    throw error;
  }
}
