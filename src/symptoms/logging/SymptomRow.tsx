import { memo, type Dispatch } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';

import { SimpleCheckbox } from '#/design/buttons/SimpleCheckbox';
import { BodyLarge } from '#/design/typography';

import { SymptomOccurrenceInput } from '../input/SymptomOccurrenceInput';
import { isPicked } from '../photos/photo';
import type { SymptomDefinition } from '../symptomSections';
import type { SymptomSelection } from '../userSymptomsService';
import type { SelectionAction } from './selection';

interface Props {
  definition: SymptomDefinition;
  sectionIndex: number;
  /** Absent while the symptom isn't chosen. */
  selection?: SymptomSelection;
  dispatch: Dispatch<SelectionAction>;
}

/** One symptom of the catalogue; chosen, it asks for more. Typing in one leaves the others as they are. */
export const SymptomRow = memo(function SymptomRow({ definition, sectionIndex, selection, dispatch }: Props) {
  const { id, label } = definition;
  const testID = `Symptom${sectionIndex}Row`;

  function toggle() {
    Keyboard.dismiss();
    dispatch({ type: 'toggled', definition });
  }

  return (
    <View>
      <Pressable accessible={false} tabIndex={-1} testID={`${testID}Pressable`} onPress={toggle} style={styles.row}>
        <SimpleCheckbox
          accessibilityLabel={label}
          selected={selection !== undefined}
          testID={`${testID}Checkbox`}
          onPress={toggle}
        />
        <BodyLarge aria-hidden emphasis={selection ? 'high' : 'medium'} testID={`${testID}Text`} style={styles.label}>
          {label}
        </BodyLarge>
      </Pressable>
      {selection ? (
        <View style={styles.details}>
          <SymptomOccurrenceInput
            testID={`${testID}OccurrenceInput`}
            symptomId={id}
            currentSeverity={selection.severity}
            symptomSeverityChange={(severity) => dispatch({ type: 'severityPressed', id, severity })}
            note={selection.note}
            symptomNoteChange={(note) => dispatch({ type: 'described', id, details: { note } })}
            images={selection.images}
            editingPhotosCallback={(photos) => dispatch({ type: 'described', id, details: { images: photos.filter(isPicked) } })}
            customSymptomNameChange={(name) => dispatch({ type: 'named', name })}
          />
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 16, minHeight: 56, paddingVertical: 12 },
  label: { flex: 1 },
  details: { paddingBottom: 16 },
});
