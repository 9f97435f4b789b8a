import { useProgressCircleAnimation } from '#/design/page/progressCircleAnimation';

import type { LongitudinalJourneySection } from '../longitudinal/types';
import { useTrackedJourney, type JourneyTrackerProps } from './journeyTracker';
import { JourneyTrackerSkeletonState } from './JourneyTrackerSkeletonState';
import { getTodoItems, JourneyTrackerTodoList, type TodoItem } from './JourneyTrackerTodoItem';
import { JourneyTrackerUI } from './JourneyTrackerUI';

const LONGEST_LIST = 3;

/** Scrolled this far past the progress bar, the ring in the header takes over. */
const BAR_MARGIN = 8;

interface Props extends JourneyTrackerProps {
  /** The page that the tracker stands on, for the events. */
  routeName?: string;
}

/** At the top of a page about something else: the next few steps, until the profile is complete. */
export function JourneyTrackerForNonProfile({ routeName, ...props }: Props) {
  const { state, isLoading, nextAction } = useTrackedJourney();
  const { trackerHeight } = useProgressCircleAnimation();
  if (isLoading) return <JourneyTrackerSkeletonState containerStyle={props.containerStyle} />;
  if (!state || state.progress === 100) return null;
  return (
    <JourneyTrackerUI
      {...props}
      title={`Your profile is ${state.progress}% complete!`}
      percentage={state.progress}
      buttonText="Complete profile"
      buttonAction={nextAction}
      sectionKey="nonProfile"
      routeName={routeName}
      onLayout={({ y, height }) => trackerHeight.set(y + height + BAR_MARGIN)}
    >
      <JourneyTrackerTodoList items={getItemsForJourneyTrackerForNonProfile(state.sequence)} />
    </JourneyTrackerUI>
  );
}

export function getItemsForJourneyTrackerForNonProfile(sequence: readonly LongitudinalJourneySection[]): TodoItem[] {
  return getTodoItems(sequence.flatMap(({ steps }) => steps)).slice(0, LONGEST_LIST);
}
