import { EventCardUI, type EventCardProps } from './EventCardUI';

/** Holds the place of a treatment decision until there is more to say about it. */
export function TreatmentDecisionEventCard({ disabled, onPress, ...heights }: Omit<EventCardProps, 'eventData'>) {
  return (
    <EventCardUI
      {...heights}
      eventType="treatmentDecision"
      eventDate={new Date()}
      title="{Treatment Set or Name}"
      disabled={disabled}
      onPress={() => onPress?.()}
    />
  );
}
