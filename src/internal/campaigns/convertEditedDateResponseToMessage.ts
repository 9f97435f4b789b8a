export interface EditedDateResponse {
  /** Empty when there was no date to move. */
  previousDate?: string | null;
  updatedDate?: string;
}

/** "Thu Mar 05 2026" from each date. */
export function convertEditedDateResponseToMessage(body: EditedDateResponse | null | undefined, fallback: string): string {
  if (!body?.previousDate) return fallback;
  const [previous, updated] = [body.previousDate, body.updatedDate ?? ''].map((date) => new Date(date).toDateString());
  return `Previous date: ${previous}\nUpdated date: ${updated}`;
}
