import { perAccount, type Account } from '../auth/accounts';

/** Somebody's request for their medical records: signed first, read through by our clinical team later. */
interface RecordRequest {
  signedAt?: number;
  readAt?: number;
  /** The permission to fetch records ends; what has been read stays. */
  expiresAt?: number;
}

const dayMilliseconds = 86_400_000;
/** Long enough to see the waiting page, short enough to wait for the summary. */
const readingMilliseconds = 5 * 60_000;

const samples: Record<string, (now: number) => RecordRequest> = {
  'patient@example.com': (now) => ({ signedAt: now - 60 * dayMilliseconds, readAt: now - 40 * dayMilliseconds }),
  'long@example.com': (now) => ({ signedAt: now - 900 * dayMilliseconds, readAt: now - 880 * dayMilliseconds }),
  'caregiver@example.com': (now) => ({ signedAt: now - 6 * dayMilliseconds, readAt: Infinity }),
};

const requestOf = perAccount<RecordRequest>(({ identity }) => samples[identity.email]?.(Date.now()) ?? {});

export function recordStatusOf(account: Account): 'none' | 'waiting' | 'ready' {
  const { signedAt, readAt = Infinity } = requestOf(account);
  if (readAt <= Date.now()) return 'ready';
  return signedAt && !hasExpired(account) ? 'waiting' : 'none';
}

export function hasExpired(account: Account): boolean {
  return (requestOf(account).expiresAt ?? Infinity) <= Date.now();
}

export function expireRecordRequest(account: Account, expiresAt: number): void {
  requestOf(account).expiresAt = expiresAt;
}

/** Records that are there stay there while more are fetched. */
export function signRecordRequest(account: Account): void {
  const request = requestOf(account);
  if (recordStatusOf(account) === 'none') Object.assign(request, { signedAt: undefined, readAt: undefined });
  request.expiresAt = undefined;
  request.signedAt ??= Date.now();
  request.readAt ??= Date.now() + readingMilliseconds;
}

export function finishRecordRequest(account: Account): void {
  Object.assign(requestOf(account), { signedAt: requestOf(account).signedAt ?? Date.now(), readAt: Date.now() });
}

/** What the profile says about it, under the names of old and of new screens. */
export function recordFieldsOf(account: Account): Record<string, unknown> {
  const status = recordStatusOf(account);
  const readOn = status === 'ready' ? new Date(requestOf(account).readAt ?? 0).toISOString() : undefined;
  return {
    finished_medical_flow: status !== 'none',
    finishedMedicalFlow: status !== 'none',
    medical_records_analyzed_date: readOn,
    medicalRecordsAnalyzedDate: readOn,
    showMedicalRecordOptionSelect: account.identity.email === 'staff@example.com',
  };
}
