/*
 * Shows the sites of one trial, either on a map or as a scrolling list of cards. The outer
 * component finds the trial and falls back to a page for a missing one; the inner one holds the
 * chosen mode and can rely on having a trial. The map is offered only if at least one site has a
 * position, and the button in the navigation bar switches between the two views.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { ButtonLink } from '#/design/buttons/ButtonLink';
import { CardNextButton } from '#/design/buttons/CardNextButton';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { LegacyLargeTitle } from '#/design/typography';

import type { ClinicalTrial } from '../clinicalTrial';
import { useTrialSection } from '../detail/sections';
import { TrialMissing } from '../detail/TrialMissing';
import { ClinicalTrialsLocationsMap } from './ClinicalTrialsLocationsMap';
import { Location } from './Location';
import { positionOf } from './sitePosition';

/** Where a trial takes place, on a map or as a list. */
export function ClinicalTrialsLocations() {
  const { item, openNextSection } = useTrialSection();
  if (!item) return <TrialMissing testID="ClinicalTrialsLocations" />;
  // The state lives in a component of its own because its first value depends on the item, and
  // hooks can't follow the early return above.
  return <Locations item={item} openNextSection={openNextSection} />;
}

interface Props {
  item: ClinicalTrial;
  openNextSection: () => void;
}

function Locations({ item, openNextSection }: Props) {
  // A trial without sites gets an empty list, which leads to the list view with just its heading
  // and the button to the next section.
  const { site: sites = [], trialId } = item;
  const hasPlaces = sites.some(positionOf);
  // The places decide only the first value; afterwards the mode changes through the button alone.
  // If one of five sites has a position, the page opens on the map, and the other four are still
  // found in the list.
  const [mode, setMode] = useState<'map' | 'list'>(hasPlaces ? 'map' : 'list');
  const isMap = mode === 'map';

  // The list keys end with the index because name and zip code may be missing or the same for two
  // sites.
  return (
    <StandardPage
      testID="ClinicalTrialsLocations"
      standardBackBehavior
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      navBarChildren={
        hasPlaces ? (
          <ButtonLink
            title={isMap ? 'List view' : 'Map view'}
            accessibilityRole="button"
            testID="TrialLocationsMode"
            onPress={() => setMode(isMap ? 'list' : 'map')}
          />
        ) : null
      }
    >
      {isMap ? (
        <ClinicalTrialsLocationsMap item={item} />
      ) : (
        <FlatList
          testID="TrialLocationsList"
          data={sites}
          keyExtractor={({ name, zipCode }, index) => `${name}${zipCode}${index}`}
          renderItem={({ item: site }) => <Location site={site} trialId={trialId} />}
          ListHeaderComponent={<LegacyLargeTitle role="heading">Locations</LegacyLargeTitle>}
          ListFooterComponent={
            <CardNextButton onPress={openNextSection} style={styles.next} testID="ClinicalTrialsNextSection">
              Questions to Ask
            </CardNextButton>
          }
          contentContainerStyle={styles.list}
        />
      )}
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  list: {
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingBottom: SPACING.STANDARD_PAGE_BOTTOM_PADDING,
  },
  next: { marginTop: SPACING.SMALL },
});
