import { apiClient } from '#/base/api/apiClient';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { random } from '#/platform/random';

const CHALLENGE_BYTES = 24;

interface Outcome {
  onSuccess: (data: unknown, email: string) => void;
  onError: (error: unknown) => void;
}

/** Has a one-time code sent to an address. The screen is covered meanwhile. */
export function useEmailCodeAuthentication({ onSuccess, onError }: Outcome) {
  const { mutate, isPending, submittedAt } = useSyncMutation(requestCode, {
    mutationKey: ['emailCodeAuthentication'],
    onSuccess,
    onError,
    retry: false,
  });
  return { mutate, isLoading: isPending, startedAt: submittedAt };
}

async function requestCode(email: string): Promise<unknown> {
  try {
    if (!email) throw new Error('Cannot request code without email');
    await setAppLoadingAsync(true);
    const { data: body } = await apiClient.post('/magic-auth/request-email', {
      email: email.trim(),
      codeChallenge: await drawChallenge(),
      allowSocialLogin: false,
    });
    return body?.data ?? {};
  } finally {
    await setAppLoadingAsync(false);
  }
}

async function drawChallenge(): Promise<string> {
  const digest = await random.sha256(random.bytes(CHALLENGE_BYTES));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
