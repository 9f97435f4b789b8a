import { useState } from 'react';
import { FlatList, Keyboard, Pressable, StyleSheet, View } from 'react-native';

import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { TextInput } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge } from '#/design/typography';

import { useEpicEndpoints, type SmartAuthEndpoint } from './portals';

interface Props {
  chosen?: SmartAuthEndpoint;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  onChoose: (hospital: SmartAuthEndpoint) => void;
}

/** Longer lists have a search field. */
const SHORT_LIST = 10;

/** Opens a list that fills the room below it, however many hospitals there are. */
export function PortalPicker({ chosen, isOpen, setIsOpen, onChoose }: Props) {
  const { colors } = useAppTheme();
  // Asked for before somebody opens the list.
  const endpoints = useEpicEndpoints();
  return (
    <View style={isOpen && styles.open}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={chosen ? `Institution, ${chosen.name}` : 'Select an institution'}
        aria-expanded={isOpen}
        testID="PortalPicker"
        onPress={() => setIsOpen(!isOpen)}
        style={[styles.field, { borderColor: isOpen ? colors.primary : colors.inputBorder }]}
      >
        <BodyLarge style={styles.name}>{chosen?.name ?? 'Select an institution'}</BodyLarge>
        <MaterialCommunityIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={24} color={colors.icon} />
      </Pressable>
      {isOpen ? <Hospitals endpoints={endpoints} chosen={chosen} onChoose={onChoose} /> : null}
    </View>
  );
}

type ListProps = Pick<Props, 'chosen' | 'onChoose'>;

function Hospitals({ endpoints, ...list }: ListProps & { endpoints: ReturnType<typeof useEpicEndpoints> }) {
  const { data, isPending, refetch } = endpoints;
  if (isPending) return <DefaultLoading />;
  if (!data) return <DefaultError message="The institutions could not be loaded" retry={refetch} />;
  const hospitals = [...data].sort((one, other) => (one.name < other.name ? -1 : Number(one.name > other.name)));
  return <HospitalList hospitals={hospitals} {...list} />;
}

function HospitalList({ hospitals, chosen, onChoose }: ListProps & { hospitals: SmartAuthEndpoint[] }) {
  const [text, setText] = useState('');
  const wanted = text.trim().toLowerCase();
  const found = wanted ? hospitals.filter(({ name }) => name.toLowerCase().includes(wanted)) : hospitals;

  function choose(hospital: SmartAuthEndpoint) {
    Keyboard.dismiss();
    onChoose(hospital);
  }

  return (
    <>
      {hospitals.length > SHORT_LIST ? (
        <TextInput
          mode="outlined"
          label="Search"
          accessibilityLabel="Search"
          autoCorrect={false}
          value={text}
          onChangeText={setText}
          testID="PortalPickerSearch"
          style={styles.search}
        />
      ) : null}
      <FlatList
        accessibilityRole="radiogroup"
        data={found}
        keyExtractor={({ iss }) => iss}
        renderItem={({ item }) => <HospitalRow hospital={item} isChosen={item.iss === chosen?.iss} onPress={choose} />}
        ListEmptyComponent={<BodyLarge style={styles.row}>No institution found</BodyLarge>}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
      />
    </>
  );
}

interface RowProps {
  hospital: SmartAuthEndpoint;
  isChosen: boolean;
  onPress: (hospital: SmartAuthEndpoint) => void;
}

function HospitalRow({ hospital, isChosen, onPress }: RowProps) {
  return (
    <Pressable accessibilityRole="radio" aria-checked={isChosen} onPress={() => onPress(hospital)} style={styles.row}>
      <BodyLarge style={isChosen && styles.chosen}>{hospital.name}</BodyLarge>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  open: { flex: 1 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 5,
    backgroundColor: COLORS.WHITE,
  },
  name: { flex: 1 },
  search: { marginTop: 8 },
  list: { flex: 1, marginTop: 8 },
  row: { justifyContent: 'center', minHeight: 48, paddingVertical: 8, paddingHorizontal: 14 },
  chosen: { fontWeight: '600' },
});
