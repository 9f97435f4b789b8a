import { randomUUID } from 'node:crypto';

import type { AnswerRow } from '../journeys/questionnaires';
import { sampleUsers } from './accountsData';
import { createVerifier, matchesVerifier, type PasswordVerifier } from './srp';

/** How an address signs in; the social names are those that the app shows. */
export type LoginType = 'email' | 'Google' | 'Apple ID' | 'Facebook';

/** What the backend knows about a registered person; further fields come and go with the app's requests. */
export interface Profile {
  id: number;
  cohorts: string[];
  email: string;
  identityProvider: string;
  first_name?: string;
  last_name?: string;
  birth_date?: string;
  userRole?: string;
  patient_status?: string;
  disease?: string;
  initialDiagnosisDate?: string;
  metastaticDiagnosisDate?: string;
  [field: string]: unknown;
}

/** What the user pool knows about a person. */
interface Identity {
  sub: string;
  email: string;
  given_name?: string;
  family_name?: string;
  birthdate?: string;
  [attribute: string]: string | undefined;
}

export interface Account {
  loginType: LoginType;
  identity: Identity;
  password: PasswordVerifier | null;
  /** The user pool asks for it at the next sign-in with a password. */
  passwordDemand: 'none' | 'newPassword' | 'reset';
  /** Absent until the person has been registered with the backend. */
  profile: Profile | null;
  joinedAt: Date;
  /** What they said interests them. */
  interests: string[];
  /** What the app reported as done or dismissed. */
  events: ActionableEvent[];
  questionnaires: Map<string, AnswerRow>;
}

interface ActionableEvent {
  eventName: string;
  eventData: Record<string, unknown>;
}

export const userPoolName = 'ZorvaneDemo';
const dayMilliseconds = 86_400_000;

/** All people, by address: the user pool and the backend share them, so that the ways to sign in know of one another. */
export class Accounts {
  private byEmail = new Map<string, Account>();
  private lastId = 1000;

  constructor() {
    this.reset();
  }

  reset(): void {
    this.byEmail.clear();
    for (const { email, loginType, password, identity, profile, joinedDaysAgo } of sampleUsers) {
      const account = this.create(email, loginType, identity);
      if (password) this.setPassword(account, password);
      account.joinedAt = new Date(Date.now() - joinedDaysAgo * dayMilliseconds);
      this.register(account, profile);
    }
  }

  all(): Account[] {
    return [...this.byEmail.values()];
  }

  find(email: string): Account | undefined {
    return this.byEmail.get(normalise(email));
  }

  create(email: string, loginType: LoginType, attributes: Record<string, string | undefined> = {}): Account {
    const account: Account = {
      loginType,
      identity: { ...attributes, ...socialIdentities(loginType), sub: randomUUID(), email: normalise(email) },
      password: null,
      passwordDemand: 'none',
      profile: null,
      joinedAt: new Date(),
      interests: [],
      events: [],
      questionnaires: new Map(),
    };
    this.byEmail.set(account.identity.email, account);
    return account;
  }

  /** Gives the person their backend account, named and dated as the user pool knows them. */
  register(account: Account, fields: Partial<Profile>): Profile {
    const { email, given_name, family_name, birthdate } = account.identity;
    account.profile = {
      identityProvider: account.loginType === 'Apple ID' ? 'Apple' : account.loginType,
      first_name: given_name,
      last_name: family_name,
      birth_date: birthdate,
      showCommunity: true,
      accepted_latest_privacy_policy: true,
      cohorts: [],
      ...fields,
      id: ++this.lastId,
      email,
    };
    return account.profile;
  }

  changeEmail(account: Account, email: string): boolean {
    const address = normalise(email);
    const owner = this.byEmail.get(address);
    if (owner && owner !== account) return false;
    this.byEmail.delete(account.identity.email);
    this.byEmail.set(address, account);
    account.identity.email = address;
    if (account.profile) account.profile.email = address;
    return true;
  }

  setPassword(account: Account, password: string): void {
    account.password = createVerifier(passwordIdentity(account), password);
    account.passwordDemand = 'none';
  }

  hasPassword(account: Account, password: string): boolean {
    return account.password !== null && matchesVerifier(passwordIdentity(account), password, account.password);
  }
}

export function hasReported({ events }: Account, eventName: string, eventData: Record<string, unknown> = {}): boolean {
  return events.some(
    (event) => event.eventName === eventName && Object.entries(eventData).every(([key, value]) => event.eventData[key] === value),
  );
}

/** State that one group of routes keeps for each person; it goes with the account when the backend is reset. */
export function perAccount<T>(create: (account: Account) => T): (account: Account) => T {
  const states = new WeakMap<Account, T>();
  return (account) => {
    if (!states.has(account)) states.set(account, create(account));
    return states.get(account) as T;
  };
}

function socialIdentities(loginType: LoginType): { identities?: string } {
  if (loginType === 'email') return {};
  const providerName = loginType === 'Apple ID' ? 'SignInWithApple' : loginType;
  return { identities: JSON.stringify([{ providerName, providerType: providerName, primary: 'true' }]) };
}

function passwordIdentity({ identity }: Account): string {
  return `${userPoolName}${identity.sub}`;
}

function normalise(email: string): string {
  return email.trim().toLowerCase();
}
