import { StyleSheet, View } from 'react-native';

import type { LongitudinalJourneySection } from '../longitudinal/types';
import { useEnterJourney, useTrackedJourney, type JourneyTrackerProps } from './journeyTracker';
import { JourneyTrackerNavItem } from './JourneyTrackerNavItem';
import { JourneyTrackerSkeletonState } from './JourneyTrackerSkeletonState';
import { JourneyTrackerUI } from './JourneyTrackerUI';

/** On the profile page: every section of the journey, also of a complete one. */
export function JourneyTrackerForProfile(props: JourneyTrackerProps) {
  const { state, isLoading, nextAction } = useTrackedJourney();
  if (isLoading) return <JourneyTrackerSkeletonState containerStyle={props.containerStyle} />;
  if (!state) return null;
  return (
    <JourneyTrackerUI
      {...props}
      title={`Your profile is ${state.progress}% complete!`}
      percentage={state.progress}
      buttonText="Complete profile"
      buttonAction={nextAction}
      sectionKey="profile"
    >
      <View style={styles.sections}>
        {state.sequence.map((section) => (
          <SectionRow key={section.key} section={section} />
        ))}
      </View>
    </JourneyTrackerUI>
  );
}

function SectionRow({ section }: { section: LongitudinalJourneySection }) {
  const { name, subtext, iconKey, progress, navToModuleAction } = section;
  const enterJourney = useEnterJourney();
  return (
    <JourneyTrackerNavItem
      text={name}
      subtext={subtext || getSubtextForJourneyTrackerForProfile(section)}
      leftIconKey={iconKey}
      percentage={progress}
      numberOfLines={1}
      containerStyle={{ paddingVertical: subtext ? 12 : 16 }}
      onPress={() => void enterJourney(navToModuleAction, { section_key: 'profile', button_name: name })}
    />
  );
}

/** What is left to do in the section, as in "Phone number, reminders". */
export function getSubtextForJourneyTrackerForProfile({ steps }: LongitudinalJourneySection): string | undefined {
  const names = steps.flatMap(({ name }) => name || []).join(', ');
  return names ? names.charAt(0).toUpperCase() + names.slice(1).toLowerCase() : undefined;
}

const styles = StyleSheet.create({ sections: { gap: 8 } });
