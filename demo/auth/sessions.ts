import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';

import { Refusal } from '../refusal';
import type { Account } from './accounts';

/** A session of the user pool (password or social sign-in) or of the backend's own one-time e-mail code. */
type SessionKind = 'userPool' | 'emailCode';

interface Session {
  id: string;
  kind: SessionKind;
  account: Account;
  refreshToken: string;
}

interface Claims {
  sub: string;
  exp: number;
  origin_jti: string;
  token_use: 'access' | 'id' | 'emailCode';
  [claim: string]: unknown;
}

const accessTokenSeconds = 3600;

/** Issues the tokens of both kinds of session and checks them again with every request. */
export class Sessions {
  private readonly secret = randomBytes(32);
  private readonly sessions = new Map<string, Session>();
  private generation = 0;

  start(account: Account, kind: SessionKind): Session {
    const session = { id: randomUUID(), kind, account, refreshToken: randomBytes(32).toString('base64url') };
    this.sessions.set(session.id, session);
    return session;
  }

  findByRefreshToken(refreshToken: string, kind: SessionKind): Session | undefined {
    return [...this.sessions.values()].find((one) => one.kind === kind && one.refreshToken === refreshToken);
  }

  accessToken(session: Session, clientId = ''): string {
    const { identity } = session.account;
    return this.signFor(session, session.kind === 'userPool' ? 'access' : 'emailCode', {
      client_id: clientId,
      username: identity.sub,
      scope: 'aws.cognito.signin.user.admin openid profile email phone',
    });
  }

  idToken(session: Session, clientId: string): string {
    const { sub, identities, ...attributes } = session.account.identity;
    return this.signFor(session, 'id', {
      aud: clientId,
      'cognito:username': sub,
      email_verified: true,
      ...attributes,
      identities: identities && JSON.parse(identities),
    });
  }

  /** The session of a token that still holds. */
  findByAccessToken(token: string, use: Claims['token_use']): Session | undefined {
    const claims = this.verify(token);
    const isCurrent = claims?.token_use === use && claims.generation === this.generation && claims.exp * 1000 > Date.now();
    return isCurrent ? this.sessions.get(claims.origin_jti) : undefined;
  }

  /** The session that a request to the API belongs to. */
  find(headers: IncomingHttpHeaders): Session | undefined {
    const codeToken = headers['x-zrv-access-token'];
    return codeToken === undefined
      ? this.findByAccessToken(String(headers['x-cog-access-token'] ?? ''), 'access')
      : this.findByAccessToken(String(codeToken), 'emailCode');
  }

  /** Whoever sent the request; without a token that holds, the status after which the app renews that kind of session. */
  accountOf(headers: IncomingHttpHeaders): Account {
    const session = this.find(headers);
    if (session) return session.account;
    throw headers['x-zrv-access-token'] === undefined
      ? new Refusal(401, 'Please sign in.')
      : new Refusal(403, 'The access token has expired.');
  }

  end(session: Session): void {
    this.sessions.delete(session.id);
  }

  endAll(account?: Account): void {
    for (const session of this.sessions.values()) {
      if (!account || session.account === account) this.end(session);
    }
  }

  /** From now on every access token counts as expired, and has to be renewed with its refresh token. */
  expireAccessTokens(): void {
    this.generation += 1;
  }

  /** What the messaging service would ask for. */
  messagingToken({ identity }: Account): string {
    return this.sign({ email: identity.email });
  }

  private signFor(session: Session, use: Claims['token_use'], claims: Record<string, unknown>): string {
    return this.sign({
      ...claims,
      sub: session.account.identity.sub,
      token_use: use,
      origin_jti: session.id,
      generation: this.generation,
    });
  }

  private sign(claims: Record<string, unknown>): string {
    const now = Math.floor(Date.now() / 1000);
    const payload = { ...claims, jti: randomUUID(), auth_time: now, iat: now, exp: now + accessTokenSeconds };
    const content = [{ alg: 'HS256', typ: 'JWT' }, payload].map(encode).join('.');
    return `${content}.${this.signature(content)}`;
  }

  private verify(token: string): Claims | undefined {
    const [header = '', payload = '', signature = ''] = token.split('.');
    const expected = Buffer.from(this.signature(`${header}.${payload}`));
    const given = Buffer.from(signature);
    const isGenuine = given.length === expected.length && timingSafeEqual(given, expected);
    return isGenuine ? (JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims) : undefined;
  }

  private signature(content: string): string {
    return createHmac('sha256', this.secret).update(content).digest('base64url');
  }
}

function encode(part: object): string {
  return Buffer.from(JSON.stringify(part)).toString('base64url');
}
