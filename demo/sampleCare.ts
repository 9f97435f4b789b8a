const daysBetweenRounds = 28;
const firstRound = -61;

/**
 * What happens to Grace, in days from today. Her timeline, records, medicines and symptoms are dated by it, so that they
 * tell one story.
 */
export const care = {
  mammogram: -121,
  diagnosis: -118,
  scans: -110,
  surgery: -100,
  pathology: -93,
  chemotherapy: firstRound,
  /** Three lie behind her, three ahead. */
  rounds: Array.from({ length: 6 }, (_, index) => firstRound + index * daysBetweenRounds),
  radiation: 107,
  hormoneTherapy: 135,
  nextMammogram: 244,
} as const;

/** How long ago the last round began on that day; nothing before the first. */
export function dayOfRound(daysAgo: number): number | undefined {
  const days = -daysAgo - firstRound;
  return days < 0 ? undefined : days % daysBetweenRounds;
}
