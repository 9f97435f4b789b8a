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

/** A phone asks for both kinds of location in one question. */
const answeredTogether = (permission: Permission): Permission[] =>
  permission === 'fineLocation' ? ['fineLocation', 'location'] : [permission];

/** Asks as a phone would and keeps the answer, so that the ways through each permission can be walked in a browser. */
export const localPermissions: Permissions = {
  check: async (permission) => statusOf(permission),
  async request(permission) {
    const question = questions[permission];
    if (!question || statusOf(permission) === 'blocked') return statusOf(permission);
    // Who refuses a second time is not asked again.
    const refusal = answers.get(permission) === 'denied' ? 'blocked' : 'denied';
    const answer = await ask(`Allow Zorvane to ${question}?`, refusal);
    for (const one of answeredTogether(permission)) answers.set(one, answer);
    return answer;
  },
};

function statusOf(permission: Permission): PermissionStatus {
  if (!questions[permission]) return 'unavailable';
  return (answers.get(permission) as PermissionStatus | null) ?? 'denied';
}

/** Stands in for the app's page in the phone's settings: asks once more for what was refused for good, else for pushes. */
export async function openLocalSettings(): Promise<void> {
  const blocked = answers.names().filter((name) => answers.get(name) === 'blocked');
  blocked.forEach((name) => answers.delete(name));
  const permission = (Object.keys(questions) as Permission[]).find((one) => blocked.includes(one));
  await localPermissions.request(permission === 'location' ? 'fineLocation' : (permission ?? 'notifications'));
}

function ask(title: string, refusal: PermissionStatus): Promise<PermissionStatus> {
  return new Promise((resolve) =>
    showAlert({
      title,
      buttons: [
        { text: 'Don’t allow', style: 'cancel', onPress: () => resolve(refusal) },
        { text: 'Allow', onPress: () => resolve('granted') },
      ],
    }),
  );
}
