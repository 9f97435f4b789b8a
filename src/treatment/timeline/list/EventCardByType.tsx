import { DiagnosisEventCard } from '../cards/DiagnosisEventCard';
import type { EventCardProps } from '../cards/EventCardUI';
import { TreatmentDecisionEventCard } from '../cards/TreatmentDecisionEventCard';
import { TreatmentStepEventCard } from '../cards/TreatmentStepEventCard';

interface Props extends EventCardProps {
  /** Only treatment steps open and close. */
  defaultExpanded?: boolean;
  onExpandedChange?: (expanded: boolean) => void;
}

export function EventCardByType({ defaultExpanded, onExpandedChange, ...card }: Props) {
  switch (card.eventData.eventType) {
    case 'diagnosis':
      return <DiagnosisEventCard {...card} />;
    case 'treatmentDecision':
      return <TreatmentDecisionEventCard {...card} />;
    case 'treatmentStep':
      return <TreatmentStepEventCard {...card} defaultExpanded={defaultExpanded} onExpandedChange={onExpandedChange} />;
    default:
      return null;
  }
}
