/**
 * Stands in for the identity service: sign-up, sign-in with or without sending the password, renewal, attributes and
 * password reset, in the wording that the identity client expects.
 */
import { randomBytes } from 'node:crypto';

import type { FastifyInstance } from 'fastify';

import { userPoolName, type Account } from './accounts';
import type { Backend } from '../backend';
import { optional, read, record, text, listOf } from '../input';
import { Refusal } from '../refusal';
import { challengePassword, signProof, type PasswordChallenge } from './srp';

/**
 * The input is whatever the client sent, so each operation checks its own fields with read. One
 * that returns nothing is answered with an empty object.
 */
type Operation = (input: unknown, origin: string) => unknown;

/**
 * The account is remembered with the question, so the proof is checked against the person who was
 * asked about and not against a name sent along with the answer.
 */
interface OpenChallenge extends PasswordChallenge {
  account: Account;
}

const contentType = 'application/x-amz-json-1.1';
/**
 * At least eight characters with a digit, a small and a capital letter among them: "Sample123"
 * passes, "password" has neither digit nor capital.
 */
const passwordRule = /^(?=.*\d)(?=.*[a-z])(?=.*[A-Z]).{8,}$/;

export function userPoolRoutes(app: FastifyInstance, backend: Backend): void {
  // Built once, so all requests share the open challenges. A map finds nothing for names such as
  // "constructor", which a plain object would inherit.
  const operations = new Map(Object.entries(userPoolOperations(backend)));

  app.post('/user-pool', (request, reply) => {
    // The header reads like "Service.InitiateAuth", and the part after the first dot names the
    // operation. Without the header the name is empty and the request is refused.
    const [, name = ''] = String(request.headers['x-amz-target'] ?? '').split('.');
    void reply.type(contentType);
    const operation = operations.get(name);
    if (!operation) throw failure('InvalidParameterException', `There is no operation "${name}".`);
    return operation(request.body, backend.originOf(request)) ?? {};
  });
}

/**
 * The client takes the error's name from __type, and callers tell the cases apart by it, so these
 * names are part of the contract.
 */
function failure(name: string, message: string): Refusal {
  return new Refusal(400, message, { __type: name });
}

/**
 * A function, so that every throw gets an error of its own. A wrong password, an unusable client
 * value, an unknown challenge and a bad proof all get this same answer.
 */
const wrongPassword = () => failure('NotAuthorizedException', 'Incorrect username or password.');

function userPoolOperations({ accounts, sessions, mailbox }: Backend): Record<string, Operation> {
  // Keyed by the secret block that was sent with the question. An entry goes as soon as somebody
  // answers it.
  const challenges = new Map<string, OpenChallenge>();

  // An account without a password counts as unknown here, since neither way of signing in nor a
  // reset could work with it.
  function findUser(email: string): Account {
    const account = accounts.find(email);
    if (!account?.password) throw failure('UserNotFoundException', 'User does not exist.');
    return account;
  }

  function signedIn(accessToken: string) {
    const session = sessions.findByAccessToken(accessToken, 'access');
    if (!session) throw failure('NotAuthorizedException', 'Access Token has been revoked');
    return session;
  }

  // The rule is tested before the account is touched, so a refused password leaves the old one in
  // force.
  function setPassword(account: Account, password: string): void {
    if (!passwordRule.test(password)) {
      throw failure('InvalidPasswordException', 'Password did not conform with policy.');
    }
    accounts.setPassword(account, password);
  }

  // Starts a session, so this runs only once a person is fully let in. The refresh token is handed
  // out here alone; a renewal does not repeat it.
  function tokens(account: Account, clientId: string) {
    const session = sessions.start(account, 'userPool');
    return { ...renewedTokens(session, clientId), RefreshToken: session.refreshToken };
  }

  function renewedTokens(session: ReturnType<typeof sessions.start>, clientId: string) {
    return {
      AccessToken: sessions.accessToken(session, clientId),
      IdToken: sessions.idToken(session, clientId),
      TokenType: 'Bearer',
      ExpiresIn: 3600,
    };
  }

  // Issues new access and ID tokens for the session that exists already. No session is started,
  // and the client goes on using the refresh token it has.
  function renew(refreshToken: string, clientId: string) {
    const session = sessions.findByRefreshToken(refreshToken, 'userPool');
    if (!session) throw failure('NotAuthorizedException', 'Refresh Token has been revoked');
    return { AuthenticationResult: renewedTokens(session, clientId) };
  }

  /** The password was right: the person is in, unless the pool wants another password first. */
  function welcome(account: Account, clientId: string) {
    // Both demands are looked at before tokens() is called, so nobody who still owes a new
    // password gets a session.
    if (account.passwordDemand === 'reset') {
      throw failure('PasswordResetRequiredException', 'Password reset required for the user');
    }
    if (account.passwordDemand === 'newPassword') {
      return {
        ChallengeName: 'NEW_PASSWORD_REQUIRED',
        Session: randomBytes(24).toString('base64'),
        ChallengeParameters: { USER_ID_FOR_SRP: account.identity.sub, requiredAttributes: '[]', userAttributes: '{}' },
      };
    }
    return { AuthenticationResult: tokens(account, clientId), ChallengeParameters: {} };
  }

  // First half of the sign-in without sending the password: keeps the challenge and returns the
  // public numbers from which the client computes its proof. RespondToAuthChallenge takes up the
  // second half.
  function askForProof(email: string, clientValue: string) {
    const account = findUser(email);
    // findUser has made sure that there is a password, but its return type does not say so. The
    // result is null when the client's value is not a hexadecimal number of at most 800 digits or
    // is a multiple of the group's prime.
    const challenge = account.password && challengePassword(account.password, clientValue);
    if (!challenge) throw wrongPassword();
    // These random bytes have two uses: as base64 text they are the key of the open challenge, and
    // as bytes they are part of what the client signs.
    const secretBlock = randomBytes(64).toString('base64');
    challenges.set(secretBlock, { ...challenge, account });
    return {
      ChallengeName: 'PASSWORD_VERIFIER',
      ChallengeParameters: {
        USERNAME: account.identity.sub,
        USER_ID_FOR_SRP: account.identity.sub,
        SRP_B: challenge.publicValue,
        SALT: challenge.salt,
        SECRET_BLOCK: secretBlock,
      },
    };
  }

  function checkProof(responses: unknown): Account {
    const proof = read(responses, { PASSWORD_CLAIM_SECRET_BLOCK: text, PASSWORD_CLAIM_SIGNATURE: text, TIMESTAMP: text });
    const secretBlock = proof.PASSWORD_CLAIM_SECRET_BLOCK;
    const challenge = challenges.get(secretBlock);
    // Removed before anything is checked, so a question can be answered once. A second try with
    // the same block fails even with the right signature, and the client has to start over.
    challenges.delete(secretBlock);
    if (!challenge) throw wrongPassword();
    const { sub } = challenge.account.identity;
    // The signature covers the 64 decoded bytes, not the 88 characters of their base64 text.
    const block = Buffer.from(secretBlock, 'base64');
    // The parts run into the HMAC without separators, so their order and exact spelling must be
    // those of the client: pool name, user id, block, then the timestamp as the text that was
    // sent.
    const expected = signProof(challenge.signingKey, userPoolName, sub, block, proof.TIMESTAMP);
    if (proof.PASSWORD_CLAIM_SIGNATURE !== expected) throw wrongPassword();
    return challenge.account;
  }

  return {
    SignUp: (input) => {
      const { Username, Password, UserAttributes } = read(input, {
        Username: text,
        Password: text,
        UserAttributes: optional(listOf(record)),
      });
      // An address that belongs to another way of signing in gets its own error, so it has to be
      // told apart before the general answer that the address is taken.
      const owner = accounts.find(Username);
      if (owner && owner.loginType !== 'email') {
        throw failure('UserLambdaValidationException', 'PreSignUp failed with error EmailAlreadyInUse.');
      }
      if (owner) throw failure('UsernameExistsException', 'An account with the given email already exists.');
      // Tested before the account is created; otherwise a weak password would leave an account
      // behind, and the next attempt would find the address taken.
      if (!passwordRule.test(Password)) {
        throw failure('InvalidPasswordException', 'Password did not conform with policy.');
      }
      const account = accounts.create(Username, 'email', attributesFrom(UserAttributes));
      accounts.setPassword(account, Password);
      // UserConfirmed tells the client that no confirmation code is needed and the person can sign
      // in at once.
      return { UserConfirmed: true, UserSub: account.identity.sub };
    },

    // The parameters differ from flow to flow, so they are read loosely first and then again in
    // each case with the fields it needs.
    InitiateAuth: (input) => {
      const { AuthFlow, AuthParameters, ClientId } = read(input, { AuthFlow: text, AuthParameters: record, ClientId: text });
      switch (AuthFlow) {
        case 'USER_SRP_AUTH': {
          const { USERNAME, SRP_A } = read(AuthParameters, { USERNAME: text, SRP_A: text });
          return askForProof(USERNAME, SRP_A);
        }
        case 'USER_PASSWORD_AUTH': {
          const { USERNAME, PASSWORD } = read(AuthParameters, { USERNAME: text, PASSWORD: text });
          const account = findUser(USERNAME);
          if (!accounts.hasPassword(account, PASSWORD)) throw wrongPassword();
          return welcome(account, ClientId);
        }
        // Both spellings of the renewal flow lead to the same place.
        case 'REFRESH_TOKEN_AUTH':
        case 'REFRESH_TOKEN':
          return renew(read(AuthParameters, { REFRESH_TOKEN: text }).REFRESH_TOKEN, ClientId);
        default:
          throw failure('InvalidParameterException', `${AuthFlow} is not enabled for the client.`);
      }
    },

    RespondToAuthChallenge: (input) => {
      const { ChallengeName, ChallengeResponses, ClientId } = read(input, {
        ChallengeName: text,
        ChallengeResponses: record,
        ClientId: text,
      });
      if (ChallengeName !== 'PASSWORD_VERIFIER') {
        throw failure('InvalidParameterException', `${ChallengeName} is not answered here.`);
      }
      // checkProof throws unless the signature is right, so welcome is reached only with a proven
      // account.
      return welcome(checkProof(ChallengeResponses), ClientId);
    },

    // The same renewal as in InitiateAuth, as an operation of its own with the token at the top
    // level.
    GetTokensFromRefreshToken: (input) => {
      const { RefreshToken, ClientId } = read(input, { RefreshToken: text, ClientId: text });
      return renew(RefreshToken, ClientId);
    },

    GetUser: (input) => {
      const { identity } = signedIn(read(input, { AccessToken: text }).AccessToken).account;
      return { Username: identity.sub, UserAttributes: Object.entries(identity).map(([Name, Value]) => ({ Name, Value })) };
    },

    UpdateUserAttributes: (input) => {
      const { AccessToken, UserAttributes } = read(input, { AccessToken: text, UserAttributes: listOf(record) });
      const { account } = signedIn(AccessToken);
      const { email, ...others } = attributesFrom(UserAttributes);
      // The address goes first and by itself because it can be refused; in that case the other
      // attributes stay as they were.
      if (email && !accounts.changeEmail(account, email)) {
        throw failure('AliasExistsException', 'An account with the email already exists.');
      }
      Object.assign(account.identity, others);
    },

    ForgotPassword: (input, origin) => {
      const { identity } = findUser(read(input, { Username: text }).Username);
      // The code is filed under the account's own address, not the one typed in.
      // ConfirmForgotPassword looks it up the same way, so the two agree however the address was
      // written.
      mailbox.sendCode('resetPassword', identity.email, origin);
      return { CodeDeliveryDetails: { AttributeName: 'email', DeliveryMedium: 'EMAIL', Destination: identity.email } };
    },

    ConfirmForgotPassword: (input) => {
      const { Username, ConfirmationCode, Password } = read(input, { Username: text, ConfirmationCode: text, Password: text });
      const account = accounts.find(Username);
      if (account?.loginType !== 'email') throw failure('UserNotFoundException', 'User does not exist.');
      const { email } = account.identity;
      const verdict = mailbox.checkCode('resetPassword', email, ConfirmationCode);
      if (verdict === 'expired') throw failure('ExpiredCodeException', 'Invalid code provided, please request a code again.');
      if (verdict === 'wrong') {
        throw failure('CodeMismatchException', 'Invalid verification code provided, please try again.');
      }
      setPassword(account, Password);
      // Used up only after the new password has been accepted. A password that breaks the rule
      // leaves the code valid for another try.
      mailbox.useUpCode('resetPassword', email);
    },

    ChangePassword: (input) => {
      const { AccessToken, PreviousPassword, ProposedPassword } = read(input, {
        AccessToken: text,
        PreviousPassword: text,
        ProposedPassword: text,
      });
      const { account } = signedIn(AccessToken);
      // A valid token is not enough: the person also has to know the present password.
      if (!accounts.hasPassword(account, PreviousPassword)) throw wrongPassword();
      setPassword(account, ProposedPassword);
    },

    RevokeToken: (input) => {
      const session = sessions.findByRefreshToken(read(input, { Token: text }).Token, 'userPool');
      // A token that belongs to no session is no error, so revoking twice gives the same empty
      // answer.
      if (session) sessions.end(session);
    },

    GlobalSignOut: (input) => sessions.endAll(signedIn(read(input, { AccessToken: text }).AccessToken).account),
  };
}

/**
 * These belong to the backend; values that a client sends for them are dropped without an error.
 */
const ownAttributes = new Set(['sub', 'identities']);

/**
 * Turns the list of pairs into one object: sub "x" and given_name "Robin" become just {
 * given_name: "Robin" }. A missing list gives an empty object, and of two entries with the same
 * name the later one counts.
 */
function attributesFrom(list: Record<string, unknown>[] | undefined): Record<string, string> {
  const pairs = (list ?? []).map((entry) => read(entry, { Name: text, Value: text }));
  return Object.fromEntries(pairs.filter(({ Name }) => !ownAttributes.has(Name)).map(({ Name, Value }) => [Name, Value]));
}
