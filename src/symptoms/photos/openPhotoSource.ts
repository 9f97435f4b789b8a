/*
 * Gets one photo from the camera or the library and passes it to the caller. Each exported
 * function hands its own PhotoSource to pickFrom, which asks the picker and sorts the outcomes: an
 * image is returned, a cancelled pick ends silently, and the rest lead to an alert. onPicked runs
 * only when an image came back.
 */
import { logEvent } from '#/analytics/events';
import { wait } from '#/base/time';
import { permissionsNotGrantedAlert } from '#/design/dialogs';
import { showAlert } from '#/platform/alerts';
import { linkOpener } from '#/platform/linkOpener';
import { photoPicker } from '#/platform/photoPicker';
import type { PickingOutcome } from '#/platform/photoPicker/types';

import type { PickedImage } from './photo';

type OnPicked = (image: PickedImage) => void;

/**
 * Holds what differs between the two sources; the steps they share are in pickFrom.
 */
interface PhotoSource {
  source: PickedImage['source'];
  pick: () => Promise<PickingOutcome>;
  events: { opened: string; used: string; failed: string };
  missingPermission: { title: string; message: string };
}

const CAMERA: PhotoSource = {
  source: 'CAMERA',
  // The arrow function looks the method up at each call and keeps its this. The test relies on it:
  // a spy set after loading would miss a method stored here directly.
  pick: () => photoPicker.takePhoto(),
  events: {
    opened: 'user-openDeviceCamera',
    used: 'user-usedDeviceCameraSuccessfully',
    failed: 'user-usedDeviceCameraUnsuccessfully',
  },
  missingPermission: {
    title: 'Camera / Photo Permissions Not Granted',
    message:
      'Cannot access camera / photos. To allow access go to the Zorvane App Settings > Permissions > Turn On Permissions for both the "Camera" and "Storage" Options.',
  },
};

const LIBRARY: PhotoSource = {
  source: 'PHOTO LIBRARY',
  pick: () => photoPicker.choosePhoto(),
  events: {
    opened: 'user-openPhotoLibrary',
    used: 'user-usedPhotoLibrarySuccessfully',
    failed: 'user-usedPhotoLibraryUnsuccessfully',
  },
  missingPermission: {
    title: 'Photo Permissions Not Granted',
    message:
      'Cannot access photos. To allow access go to the the Zorvane App Settings > Permissions > Turn On Permissions for the "Storage" Option.',
  },
};

/** An alert that follows at once is lost while the phone still closes what was in front. */
const BEFORE_ALERT_MS = 50;

/** Never rejects: whatever goes wrong, the person is told. */
export async function openDeviceCamera(onPicked: OnPicked): Promise<void> {
  const image = await pickFrom(CAMERA);
  if (image) onPicked(image);
}

/** Never rejects: whatever goes wrong, the person is told. */
export async function openNativeImagePicker(onPicked: OnPicked): Promise<void> {
  const image = await pickFrom(LIBRARY);
  if (image) onPicked(image);
}

/**
 * Gives the image tagged with its source. A cancelled pick, a missing permission, another type of
 * file and a failure all give undefined, so callers need only one check.
 */
async function pickFrom({ source, pick, events, missingPermission }: PhotoSource): Promise<PickedImage | undefined> {
  logEvent(events.opened);
  try {
    const outcome = await pick();
    // Cancelling is the person's own choice: no alert, and no event beyond the opened one.
    if (outcome === 'cancelled') return undefined;
    if (outcome === 'notAllowed') {
      const { message, title } = missingPermission;
      // The message goes before the title here, the reverse of their order in PhotoSource. Both
      // are texts, so the compiler wouldn't notice a swap.
      permissionsNotGrantedAlert(message, title, () => void linkOpener.openSettings());
      return undefined;
    }
    const { photo } = outcome;
    // The picker can return other media too: image/jpeg passes, while video/mp4 falls through to
    // the alert.
    if (photo.mime.startsWith('image')) {
      logEvent(events.used);
      return { ...photo, source };
    }
    showAlert({
      title: 'Invalid file type',
      message: `Cannot upload selected file of type: ${photo.mime}. Please select an image.`,
    });
  } catch {
    // Stands for a pick that threw; a missing permission or a wrong type doesn't log this event.
    logEvent(events.failed);
    await wait(BEFORE_ALERT_MS);
    showAlert({ title: 'An error occurred, please try again.' });
  }
  return undefined;
}
