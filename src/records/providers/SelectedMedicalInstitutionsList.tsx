import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { UltraCompactCard } from '#/content/cards/UltraCompactCard';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, BodyMedium, BodySmall, LabelLarge, TitleMedium } from '#/design/typography';

import type { InstitutionRecord } from '../selectedInstitutions';
import { getDisplayAddress, getInstitutionName } from './institutions';

interface Props<Institution extends InstitutionRecord> {
  selectedMedicalInstitutions: Institution[];
  onRemoveInstitution?: (institution: Institution) => void;
  hideEntityType?: boolean;
  styleVariant?: 'standard' | 'compact';
}

/** The providers that somebody has chosen, a card each. */
export function SelectedMedicalInstitutionsList<Institution extends InstitutionRecord & { providerTypeId?: string | number }>({
  selectedMedicalInstitutions,
  styleVariant = 'standard',
  ...card
}: Props<Institution>) {
  return selectedMedicalInstitutions.map((institution) => (
    <InstitutionCard
      key={`${institution.number} ${institution.id} ${institution.providerTypeId} ${institution.practiceLocationId}`}
      institution={institution}
      isCompact={styleVariant === 'compact'}
      {...card}
    />
  ));
}

interface CardProps<Institution> {
  institution: Institution;
  isCompact: boolean;
  hideEntityType?: boolean;
  onRemoveInstitution?: (institution: Institution) => void;
}

function InstitutionCard<Institution extends InstitutionRecord>({
  institution,
  isCompact,
  hideEntityType = false,
  onRemoveInstitution,
}: CardProps<Institution>) {
  const { colors } = useAppTheme();
  const Name = isCompact ? LabelLarge : TitleMedium;
  const Address = isCompact ? BodyMedium : BodyLarge;
  const name = getInstitutionName(institution);
  return (
    <UltraCompactCard style={[styles.card, isCompact ? styles.compactDistance : styles.distance]}>
      <View style={styles.texts}>
        <Name>{name}</Name>
        <Address emphasis="medium">{getDisplayAddress(institution)}</Address>
        {hideEntityType ? null : (
          <BodySmall>
            {institution.entityType === 'individual' ? 'Medical oncologist' : 'Facility of oncology care'}
          </BodySmall>
        )}
      </View>
      {onRemoveInstitution ? (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={`Remove ${name}`}
          hitSlop={{ left: 30, top: 10, bottom: 10, right: 10 }}
          testID={`RemoveButton-Institution-${institution.id ?? institution.number}`}
          onPress={() => onRemoveInstitution(institution)}
        >
          <MaterialCommunityIcon name="close" size={28} color={colors.icon} />
        </TouchableOpacity>
      ) : null}
    </UltraCompactCard>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  distance: { marginBottom: 10 },
  compactDistance: { marginBottom: 14 },
  texts: { flex: 1, gap: 4 },
});
