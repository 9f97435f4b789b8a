import { useEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { trackError } from '#/analytics/errors';
import { SurfaceWrapper } from '#/content/home/sectionFrame';

import { useLongitudinalJourneyState } from '../longitudinal/useLongitudinalJourney';
import type { JourneyTrackerProps } from './journeyTracker';
import { JourneyTrackerForKey } from './JourneyTrackerForKey';
import { JourneyTrackerForNonProfile } from './JourneyTrackerForNonProfile';
import { JourneyTrackerForProfile } from './JourneyTrackerForProfile';

interface TrackerProps extends JourneyTrackerProps {
  sectionKey?: string;
  summaryPageSectionKey?: string;
  routeName?: string;
}

const TRACKERS = new Map<string | undefined, (props: TrackerProps) => ReactNode>([
  ['journeyTrackerForProfile', (props) => <JourneyTrackerForProfile {...props} />],
  ['journeyTrackerForNonProfile', (props) => <JourneyTrackerForNonProfile {...props} />],
  ['journeyTrackerForKey', ({ sectionKey = '', ...props }) => <JourneyTrackerForKey {...props} sectionKey={sectionKey} />],
]);

interface Props {
  journeyTrackerByType?: { type?: string; props?: TrackerProps };
  /** Puts the tracker on a surface of its own. */
  surfaceWrapper?: boolean;
  surfaceWrapperStyle?: StyleProp<ViewStyle>;
  isFirst?: boolean;
  isLast?: boolean;
}

/** The tracker that the server has put on a page. */
export function JourneyTrackerLayoutElement({ journeyTrackerByType = {}, surfaceWrapper, ...place }: Props) {
  const { type, props = {} } = journeyTrackerByType;
  const { state, isLoading } = useLongitudinalJourneyState();
  const drawTracker = TRACKERS.get(type);
  const isUnknown = !drawTracker;
  useEffect(() => {
    if (isUnknown) trackError(`Invalid JourneyTracker type: ${type}`);
  }, [isUnknown, type]);

  const isComplete = state?.progress === 100;
  const hasNothingToShow = !state || (isComplete && type !== 'journeyTrackerForProfile');
  if (!drawTracker || (hasNothingToShow && !isLoading)) return null;
  if (!surfaceWrapper) return drawTracker(props);
  return (
    <SurfaceWrapper isFirstOnPage={place.isFirst} isLastOnPage={place.isLast} style={place.surfaceWrapperStyle}>
      {drawTracker(props)}
    </SurfaceWrapper>
  );
}
