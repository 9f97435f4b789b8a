import { StyleSheet, View } from 'react-native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { BodyLarge, BodyMedium } from '#/design/typography';

export function SearchedAndFoundNothing({ searchQuery }: { searchQuery: string }) {
  useAnalyticsViewEvent('CareTeamSearch-FoundNothing-View', { search_query: searchQuery });
  return (
    <View style={styles.block}>
      <BodyLarge style={styles.line} testID="SearchedAndFoundNothingText">
        {`We could not find any results for "${searchQuery}".`}
      </BodyLarge>
      <BodyMedium style={styles.line}>Check spelling or continue without this provider.</BodyMedium>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  line: { textAlign: 'center' },
});
