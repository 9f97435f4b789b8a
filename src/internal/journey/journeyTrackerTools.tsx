/*
 * Shows the journey trackers in two ways: described as data and drawn by `PageContent`, and placed
 * directly as components. Seeing both on one screen tells whether a difference comes from the
 * tracker or from the way the layout data reaches it. The list of layout elements is exported, so
 * other code can draw the same samples.
 */
import { StyleSheet, View } from 'react-native';

import type { InterfaceElement } from '#/content/elements/interfaceElement';
import { PageContent } from '#/content/pages/PageContent';
import { JourneyTrackerForKey } from '#/journeys/tracker/JourneyTrackerForKey';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { JourneyTrackerForProfile } from '#/journeys/tracker/JourneyTrackerForProfile';

import { InternalToolsSection } from '../InternalToolsSection';

/**
 * Goes into the props of each layout element. The trackers placed directly don't get it and are
 * spaced by the `gap` of their surrounding view.
 */
const containerStyle = { marginVertical: 8 };

/**
 * Builds one layout element, with the tracker's own type nested inside the general
 * "journeyTracker" type. `props` is spread last, so a caller could replace `containerStyle`. For
 * example, `{ collapsed: true }` gives the vertical margin of 8 plus `collapsed`. Settings of the
 * element itself, such as `surfaceWrapper`, have to be added outside, next to `type`.
 */
const tracker = (type: string, props: object = {}) => ({
  type: 'journeyTracker',
  journeyTrackerByType: { type, props: { containerStyle, ...props } },
});

/** The trackers as the server puts them on pages. */
export const mockJourneyTrackerLayoutElements: readonly InterfaceElement[] = [
  { type: 'subtitleRow', subtitle: 'Journey Tracker for Non Profile' },
  { ...tracker('journeyTrackerForNonProfile'), surfaceWrapper: true, surfaceWrapperStyle: { padding: 0, margin: 0 } },
  tracker('journeyTrackerForNonProfile'),
  tracker('journeyTrackerForNonProfile', { collapsed: true }),
  { type: 'subtitleRow', subtitle: 'Journey Tracker for Profile' },
  tracker('journeyTrackerForProfile'),
  tracker('journeyTrackerForProfile', { collapsed: true }),
  { type: 'subtitleRow', subtitle: 'Journey Tracker for Key' },
  tracker('journeyTrackerForKey', { sectionKey: 'personalInfo' }),
  tracker('journeyTrackerForKey', { sectionKey: 'personalInfo', collapsed: true }),
];

/**
 * The directly placed trackers cover three section keys, the layout elements only "personalInfo".
 */
export function JourneyTrackerToolSection() {
  return (
    <InternalToolsSection sectionTitle="Journey tracker component">
      <InternalToolsSection subSection sectionTitle="Journey Tracker as Layout Element">
        <PageContent content={mockJourneyTrackerLayoutElements} />
      </InternalToolsSection>
      <InternalToolsSection subSection sectionTitle="Journey Tracker for Non Profile">
        <View style={styles.trackers}>
          <JourneyTrackerForNonProfile />
          <JourneyTrackerForNonProfile collapsed />
        </View>
      </InternalToolsSection>
      <InternalToolsSection subSection sectionTitle="Journey Tracker for Profile">
        <View style={styles.trackers}>
          <JourneyTrackerForProfile />
          <JourneyTrackerForProfile collapsed />
        </View>
      </InternalToolsSection>
      <InternalToolsSection subSection sectionTitle="Journey Tracker for Sections">
        <View style={styles.trackers}>
          <JourneyTrackerForKey sectionKey="personalInfo" />
          <JourneyTrackerForKey sectionKey="clinicalDetails" />
          <JourneyTrackerForKey sectionKey="medicationDetails" />
        </View>
      </InternalToolsSection>
    </InternalToolsSection>
  );
}

const styles = StyleSheet.create({ trackers: { gap: 8 } });
