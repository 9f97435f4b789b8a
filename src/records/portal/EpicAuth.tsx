import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { UltraCompactCard } from '#/content/cards/UltraCompactCard';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, TitleMedium } from '#/design/typography';

import { getDisplayAddress, getInstitutionName } from '../providers/institutions';
import { useRequestParams } from '../request/requestParams';
import { useSelectedInstitutionsContext } from '../selectedInstitutions';

/** The portals of these providers can't be connected yet: our clinical team can ask them instead. */
export function EpicAuth() {
  const { institutions = [] } = useRequestParams();
  const { clearInstitutions } = useSelectedInstitutionsContext();
  const { dispatch, navigate } = useNavigation();
  const areSeveral = institutions.length > 1;

  /** Past the search for providers. */
  function leave() {
    clearInstitutions();
    dispatch(StackActions.pop(2));
  }

  return (
    <StandardPage testID="EpicAuth" navBarTitle="Coming Soon" backIcon="close" onBack={leave} contentContainerStyle={styles.page}>
      {institutions.map((institution, index) => (
        <UltraCompactCard key={`${institution.number} ${index}`} style={styles.card}>
          <TitleMedium>{getInstitutionName(institution)}</TitleMedium>
          <BodyLarge emphasis="medium">{getDisplayAddress(institution)}</BodyLarge>
        </UltraCompactCard>
      ))}
      <BodyLarge>
        {areSeveral
          ? "We do not have a connection with these sites yet. You'll be notified as soon as they become available."
          : "We do not have a connection with this site yet. You'll be notified as soon as it becomes available."}
      </BodyLarge>
      <BodyLarge>
        <BodyLarge style={styles.bold}>{'Meanwhile... '}</BodyLarge>
        {areSeveral
          ? 'You can authorize our clinical team to retrieve your medical records from these sites'
          : 'You can authorize our clinical team to retrieve your medical records from this site'}
      </BodyLarge>
      <PrimaryButton fullWidth testID="AuthorizeZorvaneButton" onPress={() => navigate('BasicInfo', { institutions })}>
        Authorize Zorvane
      </PrimaryButton>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  card: { gap: 4, padding: 16 },
  bold: { fontWeight: '600' },
});
