/** How a person signs in. "magicAuth" is the one-time e-mail code. */
export const AUTH_TYPES = ['email', 'Google', 'Apple', 'Facebook', 'magicAuth'] as const;
export type AuthType = (typeof AUTH_TYPES)[number];

/** The user pool's ids of identity providers. */
export const CognitoHostedUIIdentityProvider = {
  Cognito: 'COGNITO',
  Google: 'Google',
  Facebook: 'Facebook',
  Amazon: 'LoginWithAmazon',
  Apple: 'SignInWithApple',
} as const;

export type SocialLoginProvider = 'Google' | 'Facebook' | 'SignInWithApple';

export interface CognitoAttributes {
  email?: string;
  given_name?: string;
  family_name?: string;
  /** "MM/DD/YYYY" */
  birthdate?: string;
  /** JSON text: a list of linked identities, each with a `providerName`. */
  identities?: string;
  [attribute: string]: string | undefined;
}

/** The person signed in to the user pool. It never carries the session: screens and the stored query cache hold it. */
export interface CognitoUser {
  username: string;
  attributes: CognitoAttributes;
}

export interface CognitoSession {
  accessToken: string;
  idToken: string;
  refreshToken: string;
}
