import { loadStoredSession, userOfSession } from '#/base/session/storedSession';
import { MmkvCache, mmkvService } from '#/base/storage/mmkvService';

import type { PreRegistrationValues } from './preRegistrationStore';
import { isPatientStatus, type UserProfileData } from './userProfile';

const STORE_ID = 'unsent-answers';
const ACCOUNT = 'account';

/** The answers that a new account may have to be told in requests of their own. */
const NAMES = ['patientStatus', 'diseaseSlug', 'initialDiagnosisDate'] as const;
type Name = (typeof NAMES)[number];
export type UnsentAnswers = Pick<PreRegistrationValues, Name>;

/**
 * What somebody answered before their registration and their account may not know yet. It stays on the device until the
 * account knows it, or until somebody else signs in. Accounts go by their address, or by the user pool's name for them.
 */
export const unsentAnswers = {
  keep(account: string, answers: UnsentAnswers): void {
    const store = new MmkvCache(STORE_ID);
    mmkvService.clearAll(STORE_ID);
    store.setValue(ACCOUNT, account.toLowerCase());
    for (const name of NAMES) {
      const answer = answers[name];
      if (answer !== undefined) store.setValue(name, answer);
    }
  },

  markSent(name: Name): void {
    mmkvService.delete(name, STORE_ID);
  },
};

/** The answers of the signed-in user. Those of somebody else are removed. */
export async function unsentAnswersOf({ email }: UserProfileData): Promise<UnsentAnswers | undefined> {
  const store = new MmkvCache(STORE_ID);
  const account = store.getString(ACCOUNT);
  if (account === null) return undefined;
  const session = await loadStoredSession();
  const names = [email, session && userOfSession(session).username];
  if (!names.some((name) => name?.toLowerCase() === account) || !NAMES.some((name) => mmkvService.contains(name, STORE_ID))) {
    mmkvService.clearAll(STORE_ID);
    return undefined;
  }
  const status = store.getString('patientStatus');
  const date = store.getObject('initialDiagnosisDate');
  return {
    patientStatus: isPatientStatus(status) ? status : undefined,
    diseaseSlug: store.getString('diseaseSlug') ?? undefined,
    initialDiagnosisDate: typeof date === 'string' ? new Date(date) : undefined,
  };
}
