/** As accounts are known by it. */
export const cleanEmail = (entered: string) => entered.trim().toLowerCase();

/** The first word is the given name, all others are the family name. */
export function splitName(name: string): { firstName: string; lastName: string } {
  const [firstName = '', ...others] = name.trim().split(' ');
  return { firstName, lastName: others.join(' ') };
}
