import { trackError } from '#/analytics/errors';
import type { DataDrivenAction, DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

import type { LongitudinalJourneyState } from './types';

/** The sections that have a page, and so a tracker, of their own. */
const TRACKER_KEYS = ['personalInfo', 'clinicalDetails', 'medicationDetails'] as const;
export type JourneyTrackerKey = (typeof TRACKER_KEYS)[number];

export function isJourneyTrackerKey(value: unknown): value is JourneyTrackerKey {
  return TRACKER_KEYS.some((key) => key === value);
}

/** Leads back to where the journey was entered. */
export const RESTORE_ENTRY_POINT: DataDrivenSingleAction<'navigate'> = {
  type: 'navigate',
  requiresVersionGt: '0.0.0',
  payload: {
    routeName: 'PersonalizationLoader',
    params: { isOnboarding: false, nextRouteName: 'Profile', restoreLongitudinalJourneyEntryPoint: true },
  },
};

/**
 * What comes next in the journey: the first open step of the section, or else of the sections after it, round to those
 * before it. Callers that have told the server something give the state of its answer, not the cached one.
 */
export function getNextActionInSequence(state: LongitudinalJourneyState | undefined, sectionKey?: string): DataDrivenAction {
  if (!state) reportMissingState(sectionKey);
  return findNextAction(state, sectionKey);
}

export function reportMissingState(sectionKey: string | undefined): void {
  trackError('getNextActionInSequence: state is not defined', { sectionKey });
}

/** `getNextActionInSequence` without a report, for drawing. */
export function findNextAction(
  { sequence, currentSectionKey }: LongitudinalJourneyState = { sequence: [], progress: 0 },
  sectionKey = currentSectionKey,
): DataDrivenAction {
  const start = Math.max(
    0,
    sequence.findIndex(({ key }) => key === sectionKey),
  );
  const inOrder = [...sequence.slice(start), ...sequence.slice(0, start)];
  const next = inOrder.find(({ steps }) => steps.length > 0)?.steps[0];
  return next?.action ?? RESTORE_ENTRY_POINT;
}
