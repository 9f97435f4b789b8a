import { StyleSheet } from 'react-native';

import { Accordion } from '#/design/Accordion';
import { CardNextButton } from '#/design/buttons/CardNextButton';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, LegacyLargeTitle } from '#/design/typography';

import { useTrialSection } from './sections';
import { TrialMissing } from './TrialMissing';

const NAME = 'ClinicalTrialsEligibility';

/** Who can take part in a trial, and who can't. */
export function ClinicalTrialsEligibility() {
  const { item, openNextSection } = useTrialSection({ renewsRouteKey: true });
  if (!item) return <TrialMissing testID={NAME} />;
  const { trialId, inclusionCriteria = '', exclusionCriteria = '' } = item;
  return (
    <StandardPage testID={NAME} standardBackBehavior disableTopPadding>
      <LegacyLargeTitle role="heading" testID={`${NAME}Title`}>
        Eligibility
      </LegacyLargeTitle>
      {trialId ? <BodyLarge testID={`${NAME}Id`}>{`ID: ${trialId}`}</BodyLarge> : null}
      <Accordion
        sections={[
          { title: 'Inclusion Criteria', body: inclusionCriteria, testID: `${NAME}-inclusionCriteria` },
          { title: 'Exclusion Criteria', body: exclusionCriteria, testID: `${NAME}-exclusionCriteria` },
        ]}
      />
      <CardNextButton onPress={openNextSection} style={styles.next} testID="ClinicalTrialsNextSection">
        My Notes
      </CardNextButton>
    </StandardPage>
  );
}

const styles = StyleSheet.create({ next: { marginTop: SPACING.BASE } });
