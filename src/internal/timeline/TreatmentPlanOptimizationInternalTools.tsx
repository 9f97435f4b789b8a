import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';

import { timelineService } from '#/treatment/timeline/timelineService';
import { useCurrentDiagnosisEvent } from '#/treatment/timeline/useCurrentDiagnosisEvent';

import { DrawerItemLabel } from '../entries/DrawerItemLabel';
import { InternalPage } from '../InternalPage';
import { DebugButton } from '../internalTools';
import { InternalToolsButton } from '../InternalToolsButton';
import { InternalToolsSection } from '../InternalToolsSection';
import { TimelineUiPage } from './TimelineUiPage';
import { TimelineUiCards, TimelineUiComponents, TimelineUiExample } from './timelineUiTools';

/** Route "TreatmentPlanOptimizationInternalTools": all about the timeline of the Plan tab. */
export function TreatmentPlanOptimizationInternalTools() {
  return (
    <InternalPage
      testID="TreatmentPlanUpdateInternalTools"
      navBarTitle="Treatment Plan Update Internal Tools"
      disableTopPadding
    >
      <InternalToolsSection sectionTitle="Internal Testing Tools">
        <InternalTestingTools />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Event Detail Views">
        <EventDetailViewInternalToolsSection />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Timeline UI - Cards">
        <TimelineUiCards />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Timeline UI - Components">
        <TimelineUiComponents />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Timeline UI - Example">
        <TimelineUiExample />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Timeline UI - Page">
        <TimelineUiPage />
      </InternalToolsSection>
    </InternalPage>
  );
}

function InternalTestingTools() {
  return (
    <InternalToolsButton
      buttonText="Delete Outdated Diagnosis Events"
      description="Deletes all outdated diagnosis events from the timeline."
      onMutate={async () => ({ data: await timelineService.deleteOutdatedDiagnosisEvents() })}
    />
  );
}

function EventDetailViewInternalToolsSection() {
  const { data: currentDiagnosis } = useCurrentDiagnosisEvent();
  return (
    <View style={{ gap: 4 }}>
      {currentDiagnosis && <EventButton label="Current diagnosis event" eventId={currentDiagnosis.id} />}
      <EventButton label="No event ID" />
      <EventButton label="Non-existent event" eventId={-111} />
    </View>
  );
}

function EventButton({ label, eventId }: { label: string; eventId?: number }) {
  const { navigate } = useNavigation();
  return (
    <DebugButton
      label={<DrawerItemLabel iconName="file-document" labelText={label} />}
      onPress={() => navigate('TimelineEventDetailPage', { eventId })}
    />
  );
}
