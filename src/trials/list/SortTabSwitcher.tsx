import { Pressable, StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { permissionsNotGrantedAlert } from '#/design/dialogs';
import { useAppTheme } from '#/design/theme';
import { SPACING } from '#/design/tokens/spacing';
import { LabelLarge } from '#/design/typography';
import { requestPermission, SupportedPermissions, usePermissionStatusQuery } from '#/notifications/permissions';
import { linkOpener } from '#/platform/linkOpener';

import type { ClinicalTrialSortKey } from '../trialSearch';
import { isAllowed, useUserLocationQuery } from '../useUserLocationQuery';
import { tabOptionsByKey } from './sortOptions';

interface Props {
  sortTab: ClinicalTrialSortKey;
  setSortOption: (sortKey: ClinicalTrialSortKey) => void;
}

/** The orders of the list. "Nearest" needs to know where the person is, and asks whether it may. */
export function SortTabSwitcher({ sortTab, setSortOption }: Props) {
  const sortByDistance = useSortByDistance(() => setSortOption('distance'));
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {Object.values(tabOptionsByKey).map(({ sortKey, title }) => (
        <SortTab
          key={sortKey}
          title={title}
          isSelected={sortKey === sortTab}
          onPress={() => (sortKey === 'distance' ? void sortByDistance() : setSortOption(sortKey))}
        />
      ))}
    </View>
  );
}

function SortTab({ title, isSelected, onPress }: { title: string; isSelected: boolean; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={isSelected}
      testID={`SortTab-${title}`}
      onPress={onPress}
      style={[
        styles.tab,
        { borderColor: isSelected ? colors.secondary : colors.borderColorOnSurface },
        isSelected && { backgroundColor: colors.secondary },
      ]}
    >
      <LabelLarge emphasis={isSelected ? 'high' : 'medium'}>{title}</LabelLarge>
    </Pressable>
  );
}

function useSortByDistance(sort: () => void) {
  const { refetch: refetchLocation } = useUserLocationQuery();
  const { refetch: refetchRough } = usePermissionStatusQuery(SupportedPermissions.Location);
  const { refetch: refetchFine } = usePermissionStatusQuery(SupportedPermissions.FineLocation);

  /** People may have just changed them in the phone's settings. */
  async function readStatuses() {
    const [rough, fine] = await Promise.all([refetchRough(), refetchFine()]);
    return [rough.data, fine.data];
  }

  async function ask() {
    await requestPermission(SupportedPermissions.FineLocation);
    await requestPermission(SupportedPermissions.Location);
    const [rough] = await readStatuses();
    if (isAllowed(rough)) sort();
    else tellNotGranted();
  }

  return async function sortByDistance() {
    const statuses = await readStatuses();
    if (statuses.every(isAllowed)) {
      try {
        void refetchLocation();
        sort();
      } catch (error) {
        trackError(error);
        tellNotGranted();
        logEvent('error-clinicalTrialsGeolocationError', { error });
      }
    } else if (statuses.includes('blocked')) {
      tellNotGranted();
    } else {
      await ask().catch(trackError);
    }
  };
}

function tellNotGranted(): void {
  permissionsNotGrantedAlert(
    'Cannot access location. To allow access go to the Zorvane App Settings > Location > Select "While Using the App" or "Always."',
    'Location Permissions Not Granted',
    () => void linkOpener.openSettings().catch(trackError),
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.TINY, marginVertical: SPACING.TINY },
  tab: { justifyContent: 'center', minHeight: 48, paddingHorizontal: SPACING.SMALL, borderWidth: 1, borderRadius: 24 },
});
