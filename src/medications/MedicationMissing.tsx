import { StyleSheet, View } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { TitleMedium } from '#/design/typography';

/** Stands in for a page whose opener named no medication that the user has. */
export function MedicationMissing({ testID }: { testID: string }) {
  return (
    <StandardPage testID={testID} standardBackBehavior disableScroll>
      <View style={styles.centred}>
        <TitleMedium style={styles.text}>Sorry, we could not find the medication.</TitleMedium>
      </View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  centred: { flex: 1, justifyContent: 'center', padding: SPACING.SMALL },
  text: { textAlign: 'center' },
});
