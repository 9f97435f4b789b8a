import { showAlert } from '../alerts';
import { openTextStore } from '../browserStorage';
import type { Permission, Permissions, PermissionStatus } from './types';

const questions: Partial<Record<Permission, string>> = {
  notifications: 'send you notifications',
  location: 'know where you roughly are',
  fineLocation: 'know where you are',
  camera: 'take pictures',
  photoLibrary: 'see your pictures',
};

const answers = openTextStore('permissions');

/** Asks as a phone would and keeps the answer, so that the ways through each permission can be walked in a browser. */
export const localPermissions: Permissions = {
  async check(permission) {
    if (!questions[permission]) return 'unavailable';
    return (answers.get(permission) as PermissionStatus | null) ?? 'denied';
  },
  async request(permission) {
    const question = questions[permission];
    if (!question) return 'unavailable';
    const answer = await ask(`Allow Zorvane to ${question}?`);
    answers.set(permission, answer);
    return answer;
  },
};

function ask(title: string): Promise<PermissionStatus> {
  return new Promise((resolve) =>
    showAlert({
      title,
      buttons: [
        { text: 'Don’t allow', style: 'cancel', onPress: () => resolve('denied') },
        { text: 'Allow', onPress: () => resolve('granted') },
      ],
    }),
  );
}
