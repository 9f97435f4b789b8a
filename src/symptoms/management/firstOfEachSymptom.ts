/** Symptoms of the catalogue, each as it stands first in the list. */
export function firstOfEachSymptom<Occurrence extends { symptom_id?: number }>(occurrences: Occurrence[]): Occurrence[] {
  const found = new Map<number, Occurrence>();
  for (const one of occurrences) if (one.symptom_id && !found.has(one.symptom_id)) found.set(one.symptom_id, one);
  return [...found.values()];
}
