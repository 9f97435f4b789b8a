/** Ends a choice among all members of a union: a forgotten member fails the type check. */
export function assertUnreachable(value: never, message = 'Unexpected object reached'): never {
  throw new Error(`${message}: ${asText(value)}`);
}

function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
