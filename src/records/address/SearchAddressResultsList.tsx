import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { DividerComponent } from '#/design/DividerComponent';
import { IconByGoogleFontsKey } from '#/design/icons/IconByKey';
import { BodyLarge, BodyMedium } from '#/design/typography';

import type { PlaceResult } from './places';

interface ListProps {
  results: PlaceResult[];
  onSelectSearchResult: (result: PlaceResult) => void;
  searchQuery: string;
  searchResultsFetched: boolean;
}

export function SearchAddressResultsList({ results, onSelectSearchResult, searchQuery, searchResultsFetched }: ListProps) {
  if (searchResultsFetched && searchQuery && results.length === 0) return <EmptyView searchQuery={searchQuery} />;
  return results.map((result, index) => (
    <AutocompleteResultRow key={result.place_id} result={result} index={index} onPress={onSelectSearchResult} />
  ));
}

interface RowProps {
  result: PlaceResult;
  index: number;
  onPress: (result: PlaceResult) => void;
}

export function AutocompleteResultRow({ result, index, onPress }: RowProps) {
  const { main_text, secondary_text } = result.structured_formatting ?? {};
  return (
    <TouchableOpacity
      accessibilityRole="button"
      testID={`AutocompleteResultRow${index}View`}
      onPress={() => onPress(result)}
    >
      <View style={styles.row}>
        <IconByGoogleFontsKey iconKey="location_on" iconSize={24} />
        <View style={styles.texts}>
          <BodyLarge numberOfLines={1}>{main_text}</BodyLarge>
          <BodyMedium numberOfLines={1}>{secondary_text}</BodyMedium>
        </View>
      </View>
      <DividerComponent disableTopMargin />
    </TouchableOpacity>
  );
}

export function EmptyView({ searchQuery }: { searchQuery: string }) {
  return (
    <View accessibilityLiveRegion="polite" style={styles.empty}>
      <BodyLarge>{`We could not find an address for "${searchQuery}".`}</BodyLarge>
      <BodyLarge>You can enter your address manually on the next screen instead.</BodyLarge>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  texts: { flex: 1 },
  empty: { gap: 8, marginTop: 16 },
});
