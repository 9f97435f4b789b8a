import { diseaseOfEvent, EVENT_TYPE_TO_LABEL, type TimelineEvent } from '../timelineEvent';
import { useCurrentDiagnosisEvent } from '../useCurrentDiagnosisEvent';
import { TimelineEventDetail } from './TimelineEventDetail';

/** Shows a diagnosis, whose date and notes can be changed. */
export function DiagnosisEventDetail({ eventData }: { eventData: TimelineEvent }) {
  const { data: currentDiagnosis } = useCurrentDiagnosisEvent();
  return (
    <TimelineEventDetail
      event={eventData}
      pageTitle={EVENT_TYPE_TO_LABEL.diagnosis}
      eventTitle={diseaseOfEvent(eventData) || 'Diagnosis'}
      dateLabel="Diagnosis date"
      outdatedBannerProps={{
        mode: 'button',
        spacing: 'standard',
        variant: 'info',
        showIcon: true,
        title: undefined,
        description: 'New diagnosis available.',
        buttonLabel: 'See new diagnosis',
      }}
      newEventId={currentDiagnosis?.id}
    />
  );
}
