/*
 * Draws the buttons that lead to the information page of a medication. One base button logs the
 * press and navigates; the other two components wrap it, one for a single medication and one for
 * the members of a regimen. What they share, such as source, event data and the disabled state, is
 * spread into it unchanged.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, TouchableOpacity, type StyleProp, type ViewStyle } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { TitleMedium } from '#/design/typography';

import type { MedicationFlowSource } from '../flow/medicationFlowContext';
import type { CatalogueMedication, UserMedication } from '../userMedication';

interface CommonProps {
  source: MedicationFlowSource;
  /**
   * Without a name the press is logged as 'Click', which is what the list gets in the regimen
   * summary.
   */
  clickEventName?: string;
  clickEventData?: EventData;
  disabled?: boolean;
}

interface Props extends CommonProps {
  buttonLabel: string;
  /** What to read about. */
  medication?: CatalogueMedication;
  /**
   * Either record is enough: the list gives each button just one of them, the medication summary
   * passes both, and the page receives them as they are.
   */
  userMedication?: UserMedication;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Opens what there is to read about a medication. */
export function DrugInfoButton({ source, buttonLabel, clickEventName = 'Click', medication, userMedication, ...row }: Props) {
  const { colors } = useAppTheme();
  const { navigate } = useNavigation();

  function open() {
    // The button name comes after the spread, so it wins over one in clickEventData. It is fixed:
    // in the list the visible label is a medication's name, and that isn't what is logged as
    // button_name.
    logAnalyticsEvent(clickEventName, { ...row.clickEventData, button_name: 'Drug Information' });
    navigate('MedicationInfo', { source, medication, userMedication });
  }

  // The caller's containerStyle stands last in the array, so it overrides the row's own styles
  // where they clash.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={row.disabled}
      onPress={open}
      style={[styles.row, { borderColor: colors.borderColorOnSurface }, row.containerStyle]}
      testID={`DrugInfoButton-${buttonLabel}`}
    >
      <TitleMedium emphasis="primary" style={styles.label}>
        {buttonLabel}
      </TitleMedium>
      <MaterialCommunityIcon name="chevron-right" size={24} color={colors.icon} />
    </TouchableOpacity>
  );
}

type SummaryButtonProps = CommonProps & Pick<Props, 'medication' | 'userMedication'>;

/**
 * Label and style follow the spread, and SummaryButtonProps has neither, so a caller can't change
 * them.
 */
export function MedicationSummaryDrugInfoButton(props: SummaryButtonProps) {
  return <DrugInfoButton {...props} buttonLabel="Drug Information" containerStyle={styles.first} />;
}

interface ListProps extends CommonProps {
  treatmentMedications?: CatalogueMedication[];
  userMedications?: UserMedication[];
}

/** One for each member of a regimen. */
export function TreatmentSummaryDrugInfoButtonList({ treatmentMedications = [], userMedications = [], ...props }: ListProps) {
  // Both lists may be given at once, and the catalogue's members then come first. A list left out
  // counts as empty; with neither, nothing is drawn.
  return (
    <>
      {treatmentMedications.map((medication) => (
        <DrugInfoButton key={`catalogue-${medication.id}`} {...props} buttonLabel={medication.name} medication={medication} />
      ))}
      {userMedications.map((userMedication) => (
        <DrugInfoButton
          key={`own-${userMedication.id}`}
          {...props}
          buttonLabel={userMedication.name}
          userMedication={userMedication}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 16,
    borderWidth: 1,
    borderRadius: 10,
    padding: 15,
  },
  label: { flex: 1 },
  first: { marginTop: 16 },
});
