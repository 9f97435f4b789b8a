import { useState } from 'react';

import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import type { RouteParams } from '#/navigation/routeTypes';
import { useInfiniteTimeline } from '#/treatment/timeline/useTimeline';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalToolsSwitch } from '../InternalToolsSwitch';
import { PlainText } from '../PlainText';

const LISTED_EVENTS = 10;

/** Opens the user's own timeline, at one of its first events too. */
export function TimelineUiPage() {
  const { executeAction } = useExecuteAction();
  const { events } = useInfiniteTimeline();
  const [isById, setIsById] = useState(false);
  const openPlan = (params: RouteParams) =>
    executeAction({ type: 'navigate', requiresVersionGt: '0.0.0', payload: { routeName: 'YourTreatmentPath', params } });

  return (
    <>
      <ButtonWithDescription
        buttonText="See original Treatment Path Screen"
        onPress={() => openPlan({ showTreatmentPath: true })}
      />
      <ButtonWithDescription buttonText="See updated Timeline view (no auto-scroll)" onPress={() => openPlan({})} />
      <InternalToolsSwitch
        label="Enable to scroll by Event ID (otherwise scrolls by index)"
        value={isById}
        onChange={setIsById}
      />
      <PlainText>(Refers to actual api data, limited to first 10 events)</PlainText>
      {events.slice(0, LISTED_EVENTS).map(({ id }, index) => {
        const target = isById ? { type: 'id', value: id } : { type: 'index', value: index };
        return (
          <ButtonWithDescription
            key={id}
            buttonText={`Nav to Timeline Page by ${isById ? 'Event ID' : 'Index'}: ${target.value}`}
            onPress={() => openPlan({ autoScrollTo: target })}
          />
        );
      })}
    </>
  );
}
