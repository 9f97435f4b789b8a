import type { CatalogueMedication } from '../userMedication';

/** "(Brand B, drug c)"; nothing when the medication has no other names. */
export function otherDrugNamesSubtitle(names: CatalogueMedication['otherDrugNames'], name: string): string | undefined {
  const others = [...(names?.us ?? []), ...(names?.generic ?? [])].filter((other) => other !== name);
  return others.length > 0 ? `(${others.join(', ')})` : undefined;
}
