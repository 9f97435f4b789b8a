import { useNavigation } from '@react-navigation/native';

import { logAnalyticsEvent } from '#/analytics/events';

import { NotesField } from '../kit/NotesField';
import { dateOfEvent, diseaseOfEvent } from '../timelineEvent';
import { useCurrentDiagnosisEvent } from '../useCurrentDiagnosisEvent';
import { EventCardUI, type EventCardProps } from './EventCardUI';

const TO_NEW_DIAGNOSIS = 'See new diagnosis';

/** Opens the page of a diagnosis, or that of the newer one. */
export function DiagnosisEventCard({ eventData, disabled, onPress, ...heights }: EventCardProps) {
  const { navigate } = useNavigation();
  const { data: currentDiagnosis } = useCurrentDiagnosisEvent();
  const { id, eventType, outdated, notes } = eventData;

  function openNewDiagnosis() {
    logAnalyticsEvent('Click', {
      feature_name: 'Timeline',
      component_name: 'Banner',
      event_type: eventType,
      event_id: id,
      button_name: TO_NEW_DIAGNOSIS,
    });
    navigate('TimelineEventDetailPage', { eventId: currentDiagnosis?.id });
  }

  return (
    <EventCardUI
      {...heights}
      eventType="diagnosis"
      eventDate={dateOfEvent(eventData)}
      title={diseaseOfEvent(eventData) || 'Cancer'}
      disabled={disabled}
      bannerProps={
        outdated
          ? {
              mode: 'button',
              spacing: 'compact',
              variant: 'info',
              description: 'New diagnosis available.',
              buttonLabel: TO_NEW_DIAGNOSIS,
              onActionPress: openNewDiagnosis,
            }
          : undefined
      }
      onPress={() => {
        onPress?.();
        navigate('TimelineEventDetailPage', { eventId: id });
      }}
    >
      {notes ? <NotesField notes={notes} /> : null}
    </EventCardUI>
  );
}
