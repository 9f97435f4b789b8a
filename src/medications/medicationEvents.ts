import type { EventData } from '#/analytics/events';

import type { MedicationFlowSource } from './flow/medicationFlowContext';

/** The tracker's events carry the component in their name, the journey's in their data. */
export function getClickEvent(componentName: string, source: MedicationFlowSource, data: EventData = {}) {
  const [clickEventName, clickEventData] = eventFor('Click', componentName, source, data);
  return { clickEventName, clickEventData };
}

export function getViewEvent(componentName: string, source: MedicationFlowSource, data: EventData = {}) {
  const [viewEventName, viewEventData] = eventFor('View', componentName, source, data);
  return { viewEventName, viewEventData };
}

function eventFor(kind: string, componentName: string, source: MedicationFlowSource, data: EventData): [string, EventData] {
  if (source === 'medication-tracker') return [`MedicationTracker-${componentName}-${kind}`, data];
  return [kind, { ...data, feature_name: 'MedicationDetails', component_name: componentName }];
}
