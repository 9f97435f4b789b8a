import { files } from '#/platform/files';
import { random } from '#/platform/random';

import { CUSTOM, type SymptomId } from '../symptomSections';
import type { PickedImage } from './photo';
import { makeUploadCopy } from './resizedCopies';

export interface PhotoToUpload {
  image: PickedImage;
  /** The symptom that the photo belongs to; none for one that the person named. */
  symptomId?: SymptomId;
  /** Its place among the photos of its symptom. */
  index: number;
}

/** Photos as the server takes them: copies in files of their own, named so that it can tell whose they are. */
export async function saveImageFiles(userId: number, photos: PhotoToUpload[]): Promise<{ form: FormData; paths: string[] }> {
  const form = new FormData();
  const paths: string[] = [];
  try {
    // One after another: each holds a whole photo in memory.
    for (const { image, symptomId = CUSTOM, index } of photos) {
      const { base64String } = await makeUploadCopy(image);
      const path = `${files.temporaryDirectory}/${random.uuid()}`;
      paths.push(path);
      await files.writeBase64(path, base64String);
      const name = `${symptomId}-${userId}-${index}-${Date.now()}.${image.mime === 'image/jpeg' ? 'jpg' : 'png'}`;
      files.appendTo(form, 'symptomImage', { path, name, type: image.mime });
    }
    return { form, paths };
  } catch (error) {
    deleteImageFiles(paths);
    throw error;
  }
}

/** Without waiting: the phone clears the folder by itself, if need be. */
export function deleteImageFiles(paths: string[]): void {
  for (const path of paths) files.deleteFile(path).catch(() => {});
}
