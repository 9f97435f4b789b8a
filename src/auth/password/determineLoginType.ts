import { apiClient } from '#/base/api/apiClient';

export const USER_NOT_FOUND = 'password.reset.user.not.found';
export const INVALID_LOGIN_TYPE = 'password.reset.network.invalid.login.type';

interface PasswordRefusal {
  code?: string;
  /** The service that the account belongs to. */
  loginType?: string;
  message?: string;
}

/**
 * The service through which an address signs in, when it is not by e-mail. The backend tells it only to whoever asks for a
 * new password: an address with a password is sent a reset code by this.
 */
export async function determineLoginType(email: string): Promise<string | undefined> {
  try {
    await apiClient.post('/users/forgotPassword', { userEmail: email });
    return undefined;
  } catch (error) {
    const { code, loginType } = findPasswordRefusal(error);
    return code === INVALID_LOGIN_TYPE ? loginType : undefined;
  }
}

/** Why the backend sent no reset code. */
export function findPasswordRefusal(error: unknown): PasswordRefusal {
  const response = error instanceof Error && 'response' in error ? error.response : undefined;
  const body = typeof response === 'object' && response !== null && 'data' in response ? response.data : undefined;
  return typeof body === 'object' && body !== null ? body : { code: 'unknown ' };
}
