import { StyleSheet, View } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { TitleMedium } from '#/design/typography';

/** Stands in for a page about a trial whose opener named none. */
export function TrialMissing({ testID }: { testID: string }) {
  return (
    <StandardPage testID={testID} standardBackBehavior disableScroll>
      <View style={styles.centred}>
        <TitleMedium style={styles.text}>Sorry, there was an error</TitleMedium>
      </View>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  centred: { flex: 1, justifyContent: 'center', padding: SPACING.SMALL },
  text: { textAlign: 'center' },
});
