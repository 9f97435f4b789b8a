/*
 * Puts each outcome of the picker through both the camera and the library, and checks what the
 * caller and the person get. Both picker methods are replaced by the row's pick, so the two
 * sources meet the same outcome. Only the row with an image may reach the callback, once for each
 * source.
 */
import { showAlert } from '#/platform/alerts';
import { photoPicker } from '#/platform/photoPicker';
import type { PickingOutcome } from '#/platform/photoPicker/types';

import { openDeviceCamera, openNativeImagePicker } from './openPhotoSource';

jest.mock('#/platform/alerts', () => ({ showAlert: jest.fn() }));

const photo = (mime: string) => ({ photo: { data: 'AAAA', mime, } });

// The last column is a part of the expected alert title, or undefined where no alert may appear.
test.each<[string, () => Promise<PickingOutcome>, string | undefined]>([
  ['a photo', async () => photo('image/jpeg'), undefined],
  ['a film', async () => photo('video/mp4'), 'Invalid file type'],
  ['nothing', async () => 'cancelled', undefined],
  ['no permission', async () => 'notAllowed', 'Permissions Not Granted'],
  ['a failure', async () => Promise.reject(new Error('No')), 'An error occurred, please try again.'],
])('from the camera and the library: %s', async (_name, pick, title) => {
  // The mock is shared by the rows; uncleared, it would still hold the alerts of earlier ones.
  jest.mocked(showAlert).mockClear();
  jest.spyOn(photoPicker, 'takePhoto').mockImplementation(pick);
  jest.spyOn(photoPicker, 'choosePhoto').mockImplementation(pick);
  const sources: string[] = [];
  await openDeviceCamera(({ source }) => sources.push(source));
  await openNativeImagePicker(({ source }) => sources.push(source));

  expect(sources).toEqual(_name === 'a photo' ? ['CAMERA', 'PHOTO LIBRARY'] : []);
  const titles = jest.mocked(showAlert).mock.calls.map(([alert]) => alert.title);
  // One alert for each source. The permission titles begin differently, so only their common part
  // is compared.
  expect(titles).toEqual(title ? [expect.stringContaining(title), expect.stringContaining(title)] : []);
});
