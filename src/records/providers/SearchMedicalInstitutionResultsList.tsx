import type { ReactNode } from 'react';
import { FlatList, StyleSheet, TouchableOpacity, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { DividerComponent } from '#/design/DividerComponent';
import { HomeHealthIcon } from '#/design/icons/HomeHealthIcon';
import { PersonIcon } from '#/design/icons/PersonIcon';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, BodyMedium } from '#/design/typography';

import type { InstitutionRecord } from '../selectedInstitutions';
import { getDisplayAddress, getInstitutionName, isSamePlace } from './institutions';

/** Care-team members also have a type. */
type ChosenInstitution = InstitutionRecord & { providerTypeId?: string | number };

interface Props {
  /** One entry for each place. */
  medicalInstitutions: InstitutionRecord[];
  /** Not offered again. */
  selectedMedicalInstitutions: ChosenInstitution[];
  /** The same provider may be chosen once for each type. */
  providerTypeId?: string | number;
  onSelectSearchResult?: (institution: InstitutionRecord) => void;
  searchQuery: string;
  searchResultsFetched: boolean;
  onAddCustomInstitutionPress?: () => void;
  addCustomInstititutionButtonEnabled?: boolean;
  searchedAndFoundNothingComponent?: ReactNode;
  /** Stands under everything else. */
  footer?: ReactNode;
}

export function SearchMedicalInstitutionResultsList(props: Props) {
  const { medicalInstitutions, selectedMedicalInstitutions, providerTypeId, onSelectSearchResult } = props;
  const isChosen = (institution: InstitutionRecord) =>
    selectedMedicalInstitutions.some(
      (chosen) =>
        isSamePlace(chosen, institution) && (providerTypeId === undefined || chosen.providerTypeId === providerTypeId),
    );
  const offered = medicalInstitutions.filter((institution) => !isChosen(institution));

  return (
    <FlatList
      testID="SearchMedicalInstitutionResultsList"
      data={offered}
      keyExtractor={({ number, practiceLocationId }) => `${number} ${practiceLocationId}`}
      renderItem={({ item }) => <ResultRow institution={item} onPress={onSelectSearchResult} />}
      keyboardShouldPersistTaps="handled"
      ListFooterComponent={
        <>
          {props.searchResultsFetched && offered.length === 0 ? <NothingFound {...props} /> : null}
          {props.footer}
        </>
      }
      contentContainerStyle={styles.list}
    />
  );
}

interface RowProps {
  institution: InstitutionRecord;
  onPress?: (institution: InstitutionRecord) => void;
}

function ResultRow({ institution, onPress }: RowProps) {
  const { colors } = useAppTheme();
  const Icon = institution.entityType === 'individual' ? PersonIcon : HomeHealthIcon;
  return (
    <TouchableOpacity accessibilityRole="button" onPress={() => onPress?.(institution)}>
      <View style={styles.row}>
        <Icon width={24} height={24} fill={colors.icon} />
        <View style={styles.texts}>
          <BodyLarge>{getInstitutionName(institution)}</BodyLarge>
          <BodyMedium>{getDisplayAddress(institution)}</BodyMedium>
        </View>
      </View>
      <DividerComponent disableTopMargin />
    </TouchableOpacity>
  );
}

function NothingFound(props: Props) {
  const { searchQuery, searchedAndFoundNothingComponent, onAddCustomInstitutionPress } = props;
  return (
    <View style={styles.nothing}>
      {searchedAndFoundNothingComponent ?? (
        <BodyLarge testID="SearchedAndFoundNothingText">{`We could not find any results for "${searchQuery}".`}</BodyLarge>
      )}
      {onAddCustomInstitutionPress ? (
        <>
          <BodyLarge testID="AddCustomInstitutionText">
            Add it as a custom institution and we will try to contact the institution for you.
          </BodyLarge>
          <PrimaryButton
            fullWidth
            testID="AddCustomInstitutionButton"
            disabled={!props.addCustomInstititutionButtonEnabled}
            onPress={onAddCustomInstitutionPress}
          >
            Add a custom institution
          </PrimaryButton>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 12 },
  texts: { flex: 1 },
  nothing: { gap: 16, paddingVertical: 16 },
});
