import type { PickedPhoto } from '#/platform/photoPicker/types';

/** A photo as it was taken or chosen. */
export interface PickedImage extends PickedPhoto {
  source: 'CAMERA' | 'PHOTO LIBRARY';
}

/** A photo of a logged symptom: its small copy, and the key under which the server keeps it in full. */
export interface StoredPhoto {
  base64String: string;
  imageKey: string;
}

/** What the app shows as a photo; a text is an address. */
export type PhotoListItem = PickedImage | StoredPhoto | string;

export const isPicked = (photo: PhotoListItem): photo is PickedImage => typeof photo === 'object' && 'data' in photo;

export const isStored = (photo: PhotoListItem): photo is StoredPhoto => typeof photo === 'object' && 'imageKey' in photo;

export interface ResizedImage {
  imageData: PickedImage;
  /** The copy as an address. */
  imageUri: string;
  base64String: string;
}

export const EDITING_PHOTOS_ACTIONS = { ADDED: 'ADDED', DELETED: 'DELETED' } as const;

export type EditingPhotosAction = keyof typeof EDITING_PHOTOS_ACTIONS;
