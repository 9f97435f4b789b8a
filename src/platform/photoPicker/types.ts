export interface PickedPhoto {
  /** The content in Base64. */
  data: string;
  mime: string;
  exif?: Record<string, unknown>;
}

export type PickingOutcome = { photo: PickedPhoto } | 'cancelled' | 'notAllowed';

/** Both reject when something else went wrong. What was picked may be no picture: its type tells. */
export interface PhotoPicker {
  /** Opens the camera; asks for the permission where that is needed. */
  takePhoto(): Promise<PickingOutcome>;
  /** Opens the photo library. */
  choosePhoto(): Promise<PickingOutcome>;
}
