/** Stops a run that was asked for something that doesn't exist, and says what does. */
export function refuseUnknown(asked: string[], known: string[], fits = (name: string, one: string) => name === one): void {
  const unknown = asked.filter((name) => !known.some((one) => fits(name, one)));
  if (unknown.length > 0) throw new Error(`There is no ${unknown.join(' and no ')}. There are: ${known.join(', ')}.`);
}
