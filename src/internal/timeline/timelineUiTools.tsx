import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { COLORS } from '#/design/tokens/colors';
import { BodySmall, TitleMedium } from '#/design/typography';
import { DiagnosisEventCard } from '#/treatment/timeline/cards/DiagnosisEventCard';
import { ExpandIconCircle } from '#/treatment/timeline/cards/ExpandIconCircle';
import { TreatmentDecisionEventCard } from '#/treatment/timeline/cards/TreatmentDecisionEventCard';
import { TreatmentStepEventCard } from '#/treatment/timeline/cards/TreatmentStepEventCard';
import { Banner, type BannerProps } from '#/treatment/timeline/kit/Banner';
import { TimelineEventIcon } from '#/treatment/timeline/kit/TimelineEventIcon';
import { Timeline } from '#/treatment/timeline/list/Timeline';

import { InternalToolsSwitch } from '../InternalToolsSwitch';
import { mockDiagnosisData, mockTimelineData, mockTreatmentStepEventData } from './sampleTimeline';

export function TimelineUiCards() {
  const [disabled, setDisabled] = useState(false);
  const [treatmentStep] = useState(mockTreatmentStepEventData);
  return (
    <View style={styles.column}>
      <InternalToolsSwitch label="disabled" value={disabled} onChange={setDisabled} />
      <TitleMedium>DiagnosisEventCard</TitleMedium>
      {mockDiagnosisData.map(({ name, data }) => (
        <View key={name}>
          <BodySmall>{name}</BodySmall>
          <DiagnosisEventCard eventData={data} disabled={disabled} />
        </View>
      ))}
      <TitleMedium>TreatmentStepEventCard</TitleMedium>
      <TreatmentStepEventCard eventData={treatmentStep} disabled={disabled} />
      <TitleMedium>TreatmentEventCard</TitleMedium>
      <TreatmentDecisionEventCard disabled={disabled} />
    </View>
  );
}

const EVENT_TYPES = {
  Diagnosis: 'diagnosis',
  'Treatment Step': 'treatmentStep',
  'Treatment Decision': 'treatmentDecision',
} as const;

export function TimelineUiComponents() {
  const [disabled, setDisabled] = useState(false);
  const [showIcon, setShowIcon] = useState(true);
  return (
    <View style={styles.column}>
      <InternalToolsSwitch label="disabled" value={disabled} onChange={setDisabled} />
      <View style={styles.centered}>
        <TitleMedium>ExpandIconCircle</TitleMedium>
        <Named name="Expanded false">
          <ExpandIconCircle disabled={disabled} />
        </Named>
        <Named name="Expanded true">
          <ExpandIconCircle expanded disabled={disabled} />
        </Named>
        <EventIcons title="TimelineEventIcon - Mode: Timeline" mode="timeline" disabled={disabled} />
        <EventIcons title="TimelineEventIcon - Mode: Detail" mode="detail" disabled={disabled} />
      </View>
      <InternalToolsSwitch label="showIcon (banner)" value={showIcon} onChange={setShowIcon} />
      <Banners title="Banner (Simple)" spacing="standard" disabled={disabled} showIcon={showIcon} />
      <Banners title="Banner (Compact)" spacing="compact" disabled={disabled} showIcon={showIcon} />
    </View>
  );
}

function Named({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.named}>
      <BodySmall>{name}</BodySmall>
      {children}
    </View>
  );
}

interface EventIconsProps {
  title: string;
  mode: 'timeline' | 'detail';
  disabled: boolean;
}

function EventIcons({ title, mode, disabled }: EventIconsProps) {
  return (
    <>
      <TitleMedium>{title}</TitleMedium>
      {Object.entries(EVENT_TYPES).map(([name, eventType]) => (
        <Named key={name} name={name}>
          <TimelineEventIcon mode={mode} eventType={eventType} disabled={disabled} />
        </Named>
      ))}
    </>
  );
}

const LONG_PARAGRAPH = 'A longer paragraph, which needs more than one line beside the button that stands at the right.';

function Banners({ title, ...look }: BannerProps & { title: string }) {
  return (
    <>
      <TitleMedium>{title}</TitleMedium>
      {(['warning', 'info'] as const).flatMap((variant) =>
        (['simple', 'icon', 'button'] as const).map((mode) => (
          <Banner
            key={variant + mode}
            {...look}
            variant={variant}
            mode={mode}
            title="Headline"
            buttonLabel="Label"
            description={mode === 'button' && look.spacing === 'standard' ? LONG_PARAGRAPH : 'Paragraph'}
          />
        )),
      )}
    </>
  );
}

export function TimelineUiExample() {
  const [debugMode, setDebugMode] = useState(false);
  const [disabled, setDisabled] = useState(false);
  return (
    <>
      <InternalToolsSwitch label="debugMode" value={debugMode} onChange={setDebugMode} />
      <InternalToolsSwitch label="disabled" value={disabled} onChange={setDisabled} />
      <View style={styles.timeline}>
        <Timeline
          timelineEvents={mockTimelineData.events}
          backgroundColor={COLORS.GRAY_100}
          debugMode={debugMode}
          disabled={disabled}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8, marginVertical: 8 },
  centered: { alignItems: 'center', gap: 8 },
  named: { alignItems: 'center' },
  timeline: { width: '100%', backgroundColor: COLORS.GRAY_100 },
});
