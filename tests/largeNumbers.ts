import { groupPrime, power } from '../demo/auth/srp';

/** What the identity client leaves to the phone's own code: the arithmetic of a sign-in, on hexadecimal texts. */
export async function computeModPow(input: { base: string; exponent: string; divisor: string }): Promise<string> {
  return power(fromHex(input.base), fromHex(input.exponent), fromHex(input.divisor)).toString(16);
}

export async function computeS(input: Record<'a' | 'b' | 'g' | 'k' | 'u' | 'x', string>): Promise<string> {
  const x = fromHex(input.x);
  const fromServer = fromHex(input.b) - ((fromHex(input.k) * power(fromHex(input.g), x)) % groupPrime) + groupPrime;
  return power(fromServer, fromHex(input.a) + fromHex(input.u) * x).toString(16);
}

function fromHex(digits: string): bigint {
  return BigInt(`0x${digits}`);
}
