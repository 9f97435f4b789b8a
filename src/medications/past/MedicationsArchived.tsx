import { StyleSheet, View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { BasicSmallCardDivider } from '#/content/cards/BasicSmallCardDivider';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { TitleLarge } from '#/design/typography';

import { ListsGate } from '../ListsGate';
import { MedicationRow } from '../tracker/MedicationRow';
import { NothingYet } from '../tracker/NothingYet';
import { useArchivedUserMedications } from '../userMedicationsService';
import { useArchivedUserTreatments } from '../userTreatmentsService';

/** What the user took once. */
export function MedicationsArchived() {
  useAnalyticsViewEvent('MedicationTracker-PastMedications-View');
  return (
    <StandardPage testID="MedicationArchived" standardBackBehavior disableTopPadding>
      <View accessible accessibilityRole="header" style={styles.title}>
        <TitleLarge>Past Medications</TitleLarge>
      </View>
      <ListsGate>
        <PastList />
      </ListsGate>
    </StandardPage>
  );
}

function PastList() {
  const treatments = useArchivedUserTreatments();
  const medications = useArchivedUserMedications();
  if (treatments.length + medications.length === 0) {
    return (
      <>
        <NothingYet text="No recorded entries" />
        <BasicSmallCardDivider />
      </>
    );
  }
  return (
    <>
      {treatments.map((treatment) => (
        <MedicationRow
          key={`treatment-${treatment.id}`}
          medicationKey={`treatment-${treatment.id}`}
          userTreatment={treatment}
          hideActions
          from="PastMedications"
        />
      ))}
      {medications.map((medication) => (
        <MedicationRow
          key={`medication-${medication.id}`}
          medicationKey={`medication-${medication.id}`}
          userMedication={medication}
          hideActions
          from="PastMedications"
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({ title: { marginBottom: SPACING.TINY } });
