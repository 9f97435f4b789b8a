import { StyleSheet, View } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium } from '#/design/typography';

import { isBottomTabScreenName } from '#/navigation/routeTables';
import { useAppRoute } from '#/navigation/useAppRoute';

/** Stands in for a page that the app doesn't have yet. */
export function PlaceholderScreen() {
  const { name } = useAppRoute();
  const notice = <BodyMedium>This page isn’t available yet.</BodyMedium>;
  // The tabs have a header with its name and no way back.
  if (isBottomTabScreenName(name)) return <View style={styles.tab}>{notice}</View>;
  return (
    <StandardPage testID={name} standardBackBehavior navBarTitle={titleOf(name)}>
      {notice}
    </StandardPage>
  );
}

/** "Medication Summary" for "MedicationSummary". */
function titleOf(routeName: string): string {
  return routeName.replace(/([a-z])([A-Z])/g, '$1 $2');
}

const styles = StyleSheet.create({ tab: { padding: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING } });
