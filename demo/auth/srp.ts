/**
 * The server's side of the user pool's password proof: the client shows that it knows the password without sending it
 * (Secure Remote Password over the 3072-bit group of RFC 3526, with the service's own key derivation).
 */
import { createHash, createHmac, randomBytes } from 'node:crypto';

export const groupPrime = BigInt(
  '0xFFFFFFFFFFFFFFFFC90FDAA22168C234C4C6628B80DC1CD129024E088A67CC74020BBEA63B139B22514A08798E3404DDEF9519B3CD3A431B' +
    '302B0A6DF25F14374FE1356D6D51C245E485B576625E7EC6F44C42E9A637ED6B0BFF5CB6F406B7EDEE386BFB5A899FA5AE9F24117C4B1FE6' +
    '49286651ECE45B3DC2007CB8A163BF0598DA48361C55D39A69163FA8FD24CF5F83655D23DCA3AD961C62F356208552BB9ED529077096966D' +
    '670C354E4ABC9804F1746C08CA18217C32905E462E36CE3BE39E772C180E86039B2783A2EC07A28FB5C55DF06F4C52C9DE2BCBF695581718' +
    '3995497CEA956AE515D2261898FA051015728E5A8AAAC42DAD33170D04507A33A85521ABDF1CBA64ECFB850458DBEF0A8AEA71575D060C7D' +
    'B3970F85A6E1E4C7ABF5AE8CDB0933D71E8C94E04A25619DCEE3D2261AD2EE6BF12FFA06D98A0864D87602733EC86A64521F2B18177B200C' +
    'BBE117577A615D6C770988C0BAD946E208E24FA074E5AB3143DB5BFCE0FD108E4B82D120A93AD2CAFFFFFFFFFFFFFFFF',
);
const generator = 2n;
const multiplier = hashToNumber(toBytes(groupPrime), toBytes(generator));

/** What is kept of a password. */
export interface PasswordVerifier {
  salt: bigint;
  verifier: bigint;
}

/** What the server remembers between its question and the client's proof. */
export interface PasswordChallenge {
  /** Sent to the client as SRP_B and SALT. */
  publicValue: string;
  salt: string;
  signingKey: Buffer;
}

export function createVerifier(identity: string, password: string): PasswordVerifier {
  const salt = randomNumber(16);
  return { salt, verifier: power(generator, privateKey(identity, password, salt)) };
}

export function matchesVerifier(identity: string, password: string, { salt, verifier }: PasswordVerifier): boolean {
  return power(generator, privateKey(identity, password, salt)) === verifier;
}

/** Gives nothing for a client value that would make every password right. */
export function challengePassword({ salt, verifier }: PasswordVerifier, clientValue: string): PasswordChallenge | null {
  if (!/^[0-9a-f]{1,800}$/i.test(clientValue)) return null;
  const fromClient = BigInt(`0x${clientValue}`);
  if (fromClient % groupPrime === 0n) return null;

  const secret = randomNumber(32);
  const publicValue = (multiplier * verifier + power(generator, secret)) % groupPrime;
  const scrambler = hashToNumber(toBytes(fromClient), toBytes(publicValue));
  const shared = power(fromClient * power(verifier, scrambler), secret);
  return {
    publicValue: publicValue.toString(16),
    salt: salt.toString(16),
    signingKey: deriveKey(shared, scrambler),
  };
}

export function signProof(signingKey: Buffer, ...parts: (string | Buffer)[]): string {
  const signature = createHmac('sha256', signingKey);
  for (const part of parts) signature.update(part);
  return signature.digest('base64');
}

function privateKey(identity: string, password: string, salt: bigint): bigint {
  return hashToNumber(toBytes(salt), createHash('sha256').update(`${identity}:${password}`).digest());
}

function deriveKey(shared: bigint, scrambler: bigint): Buffer {
  const extracted = createHmac('sha256', toBytes(scrambler)).update(toBytes(shared)).digest();
  return createHmac('sha256', extracted).update('Caldera Derived Key\u0001').digest().subarray(0, 16);
}

export function power(base: bigint, exponent: bigint, modulus = groupPrime): bigint {
  let result = 1n;
  let factor = base % modulus;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * factor) % modulus;
    factor = (factor * factor) % modulus;
  }
  return result;
}

function hashToNumber(...parts: Buffer[]): bigint {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(part);
  return BigInt(`0x${hash.digest('hex')}`);
}

/** Big-endian, with a leading zero byte where the number would otherwise read as negative. */
function toBytes(value: bigint): Buffer {
  const digits = value.toString(16);
  const even = digits.length % 2 ? `0${digits}` : digits;
  return Buffer.from(/^[89a-f]/.test(even) ? `00${even}` : even, 'hex');
}

function randomNumber(byteCount: number): bigint {
  return BigInt(`0x${randomBytes(byteCount).toString('hex')}`);
}
