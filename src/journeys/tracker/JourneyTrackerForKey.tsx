/*
 * Shows how far one section of the journey has come, with a list made from its steps and a button
 * for the next action. The section is looked up by its key in the `sequence` of the tracked state,
 * and the title, percentage and list are taken from it. Nothing is rendered for a key that is
 * invalid or not found, which is reported, nor for a section at 100 percent, which isn't.
 */
import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';

import { isJourneyTrackerKey } from '../longitudinal/nextAction';
import type { LongitudinalJourneySection } from '../longitudinal/types';
import { useTrackedJourney, type JourneyTrackerProps } from './journeyTracker';
import { JourneyTrackerSkeletonState } from './JourneyTrackerSkeletonState';
import { getTodoItems, JourneyTrackerTodoList, type TodoItem } from './JourneyTrackerTodoItem';
import { JourneyTrackerUI } from './JourneyTrackerUI';

interface Props extends JourneyTrackerProps {
  /** One of the sections that have a page of their own. */
  sectionKey: string;
  /** Whose state the page shows. */
  summaryPageSectionKey?: string;
}

/** On the page that sums a section up: what is left in that section. */
export function JourneyTrackerForKey({ sectionKey, summaryPageSectionKey, ...props }: Props) {
  const { state, isLoading, nextAction } = useTrackedJourney(sectionKey, summaryPageSectionKey);
  const section = state?.sequence.find(({ key }) => key === sectionKey);
  // Stands above the early returns, since a hook must run in every render. Without a state nothing
  // is judged yet, so loading isn't reported as a missing section.
  useReport(state && findFault(sectionKey, section));
  if (isLoading) return <JourneyTrackerSkeletonState containerStyle={props.containerStyle} />;
  if (!section || !isJourneyTrackerKey(sectionKey) || section.progress === 100) return null;
  return (
    <JourneyTrackerUI
      {...props}
      title={titleOf(section)}
      percentage={section.progress}
      buttonText="Complete profile"
      buttonAction={nextAction}
      sectionKey={sectionKey}
    >
      <JourneyTrackerTodoList items={getItemsForJourneyTrackerForKey(section)} />
    </JourneyTrackerUI>
  );
}

export function getItemsForJourneyTrackerForKey({ steps }: LongitudinalJourneySection): TodoItem[] {
  return getTodoItems(steps);
}

/**
 * Being outdated outweighs the percentage. A section at 60 that isn't outdated and has no insert
 * gives "Data is 60% complete!"; once outdated, it gives "Your data is outdated!".
 */
function titleOf({ progress, outdated, outdatedTextInsert, completionTextInsert }: LongitudinalJourneySection): string {
  if (outdated) return `Your ${outdatedTextInsert || 'data is'} outdated!`;
  return `${completionTextInsert || 'Data is'} ${progress}% complete!`;
}

function findFault(sectionKey: string, section: LongitudinalJourneySection | undefined): string | undefined {
  if (!isJourneyTrackerKey(sectionKey)) return `Failed to render JourneyTracker. Invalid sectionKey: ${sectionKey}`;
  return section ? undefined : `Failed to render JourneyTracker. Section not found in sequence: ${sectionKey}`;
}

function useReport(fault: string | undefined): void {
  // The text itself is the dependency, so rendering again with the same fault doesn't report it
  // again.
  useEffect(() => {
    if (fault) trackError(fault);
  }, [fault]);
}
