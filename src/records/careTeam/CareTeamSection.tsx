import { StackActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { refetchQueries } from '#/base/queries/queryClient';
import { TextButton } from '#/design/buttons/TextButton';
import { DividerComponent } from '#/design/DividerComponent';
import { useToast } from '#/design/toast/toastContext';
import { TitleMedium } from '#/design/typography';

import { getInstitutionName } from '../providers/institutions';
import { SelectedMedicalInstitutionsList } from '../providers/SelectedMedicalInstitutionsList';
import { careTeamService, type CareTeamMember, type ProviderType } from './careTeamService';

interface Props {
  providerType: ProviderType;
  members: CareTeamMember[];
  isOnboarding: boolean;
}

/** All that are one thing to the person, such as their oncologists. */
export function CareTeamSection({ providerType, members, isOnboarding }: Props) {
  const { id, type, displayName, pluralName } = providerType;
  const { dispatch } = useNavigation();
  const remove = useRemoveMember();

  function add(button_name: 'add' | 'add another') {
    logAnalyticsEvent('CareTeam-Provider-Click', { button_name, provider_type_id: id });
    dispatch(StackActions.push('CareTeamSearch', { isOnboarding, providerType }));
  }

  return (
    <View>
      <View style={styles.header}>
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleMedium testID={`SectionTitle-${type}`}>{pluralName}</TitleMedium>
        </View>
        {members.length === 0 ? (
          <TextButton
            style={styles.add}
            accessibilityLabel={`Add ${displayName.toLowerCase()}`}
            testID={`AddFirst-${type}-Button`}
            onPress={() => add('add')}
          >
            Add
          </TextButton>
        ) : null}
      </View>
      <SelectedMedicalInstitutionsList
        selectedMedicalInstitutions={members}
        onRemoveInstitution={(member) => void remove(member)}
        hideEntityType
        styleVariant="compact"
      />
      {members.length > 0 ? (
        <TextButton style={styles.addAnother} testID={`AddAnother-${type}-Button`} onPress={() => add('add another')}>
          {`+ Add ${displayName.toLowerCase()}`}
        </TextButton>
      ) : null}
      <DividerComponent disableTopMargin />
    </View>
  );
}

function useRemoveMember() {
  const { displayToast } = useToast();
  // A second tap would find nothing left to remove.
  const leaving = useRef(new Set<CareTeamMember>());

  return async (member: CareTeamMember) => {
    if (leaving.current.has(member)) return;
    leaving.current.add(member);
    const { id, number, providerTypeId } = member;
    logAnalyticsEvent('CareTeam-Provider-Remove', {
      institution_id: id,
      institution_number: number,
      provider_type_id: providerTypeId,
    });
    const isRemoved = await careTeamService.deleteCareTeamMemberWithProviderType(member, providerTypeId);
    leaving.current.delete(member);
    if (!isRemoved) displayToast(`${getInstitutionName(member)} couldn't be removed. Please try again.`);
    await refetchQueries(['careTeam']);
  };
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  title: { flex: 1, paddingVertical: 16 },
  // The labels of both buttons stand on the edges of the page.
  add: { marginRight: -16 },
  addAnother: { alignSelf: 'flex-start', marginLeft: -16, marginBottom: 8 },
});
