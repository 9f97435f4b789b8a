import { type DataDrivenAction, type DataDrivenSingleAction, ensureArray, isRecord } from './dataDrivenAction';

/** The app modals "moodTracker" and "medication" in an action, a list of actions or nothing. */

type MaybeAction = DataDrivenAction | null | undefined;

export function isOrHasMoodTrackerModalAction(action: MaybeAction): boolean {
  return ensureArray(action).some(isMoodTrackerModalAction);
}

export function hasMedSchedulingModalAction(action: MaybeAction): boolean {
  return ensureArray(action).some((single) => isModalAction(single, 'medication'));
}

export function extractMoodTrackerModalAction(action: MaybeAction): DataDrivenSingleAction | null {
  return listOf(action).find(isMoodTrackerModalAction) ?? null;
}

/** Null when nothing is left of a single action. */
export function removeMoodTrackerModalAction(action: MaybeAction): DataDrivenAction | null {
  const others = listOf(action).filter((single) => !isMoodTrackerModalAction(single));
  return Array.isArray(action) ? others : (others[0] ?? null);
}

function isMoodTrackerModalAction(action: unknown): boolean {
  return isModalAction(action, 'moodTracker');
}

function isModalAction(action: unknown, modalType: string): boolean {
  return isRecord(action) && action.type === 'modal' && isRecord(action.payload) && action.payload.type === modalType;
}

function listOf(action: MaybeAction): DataDrivenSingleAction[] {
  return action ? ensureArray<DataDrivenSingleAction>(action) : [];
}
