/** Read anew each time: a traveller's phone changes them while the app runs. */
export interface Locale {
  /** Two capital letters, "US" when the device names none. */
  readonly country: string;
  /** Zone name, such as "America/Chicago". */
  readonly timeZone: string;
  /** Whether the European data protection rules hold in this country. */
  readonly isGdprRegion: boolean;
}
