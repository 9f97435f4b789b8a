/** One event of the user's diagnosis and treatment timeline. */
export interface TimelineEvent {
  id: number;
  eventType: 'diagnosis' | 'treatmentStep' | 'treatmentDecision';
  /** ISO 8601; null while the event has no date. */
  date: string | null;
  /** A diagnosis that a newer one has replaced. */
  outdated: boolean;
  notes?: string | null;
}

export function isDiagnosisEvent(event: TimelineEvent | null | undefined): event is TimelineEvent {
  return event?.eventType === 'diagnosis';
}
