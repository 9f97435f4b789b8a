import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';

/** What the person is told about a refusal of the identity service. Those that are nobody's mistake are reported. */
export type IdentityFailures = Record<string, { text: string; isReported?: boolean }>;

/** Reports or logs the failure and gives the words for it; none for a name that the table doesn't know. */
export function explainIdentityFailure(failures: IdentityFailures, name: unknown, error: unknown): string | undefined {
  const failure = isKnownFailure(failures, name) ? failures[name] : undefined;
  if (!failure || failure.isReported) trackError(error);
  else logEvent(`cognito-${String(name)}`);
  return failure?.text;
}

export const isKnownFailure = (failures: IdentityFailures, name: unknown): name is string =>
  typeof name === 'string' && Object.hasOwn(failures, name);
