import { View } from 'react-native';

import { addSentryBreadcrumb } from '#/analytics/errors';
import { SectionButton } from '#/design/buttons/SectionButton';
import { BodyMedium, TitleLarge } from '#/design/typography';

import { SymptomChart } from '../chart/SymptomChart';
import type { SymptomOccurrence } from '../loggedSymptoms';
import type { SymptomDefinition, SymptomId } from '../symptomSections';
import { useOpenSymptomContent } from '../useOpenSymptomContent';
import { firstOfEachSymptom } from './firstOfEachSymptom';

interface Props {
  symptoms: SymptomDefinition[];
  symptomOccurrences: SymptomOccurrence[];
}

/** What helps with the symptoms that the person has logged. */
export function SymptomManagement({ symptoms, symptomOccurrences }: Props) {
  const openSymptomContent = useOpenSymptomContent();
  const keys = new Map<SymptomId | undefined, string>(symptoms.map(({ id, symptom_key }) => [id, symptom_key]));
  // A button for a symptom that nothing has been written about would lead nowhere.
  const logged = firstOfEachSymptom(symptomOccurrences)
    .filter(({ symptom_id }) => keys.get(symptom_id) !== '')
    .sort((one, other) => (one.symptomText ?? '').localeCompare(other.symptomText ?? ''));

  function open(symptomId?: number) {
    const key = keys.get(symptomId);
    if (!key) {
      addSentryBreadcrumb({ message: 'Could not find symptom key for a symptom id', level: 'warning', data: { symptomId } });
      return;
    }
    const ofSymptom = symptomOccurrences.filter(({ symptom_id }) => symptom_id === symptomId);
    openSymptomContent(key, {
      topChildren: (
        <View key="chart" style={{ marginBottom: 35 }}>
          <SymptomChart symptomOccurrences={ofSymptom} />
        </View>
      ),
    });
  }

  return (
    <View testID="SymptomManagement">
      <View accessible accessibilityRole="header">
        <TitleLarge>Symptom Management</TitleLarge>
      </View>
      <BodyMedium>Recommendations to help ease your symptoms</BodyMedium>
      {logged.map(({ symptom_id, symptomText }) => (
        <SectionButton
          key={symptom_id}
          label={symptomText}
          chevronVariant="chevron"
          testID={`SymptomManagement-${symptom_id}`}
          onPress={() => open(symptom_id)}
        />
      ))}
    </View>
  );
}
