import { Image, StyleSheet, View } from 'react-native';

import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, TitleMedium } from '#/design/typography';
import { buildSettings } from '#/platform/buildSettings';

import calendar from '../../img/icon-calendar.png';

const BADGE_SIZE = 120;

/** Encourages people who haven't written anything yet. */
export function EmptyJournal() {
  const { RN_JOURNAL_QUOTE_SOURCE: source } = buildSettings;
  return (
    <View testID="EmptyJournal" style={styles.column}>
      <View style={styles.badge}>
        <Image source={calendar} accessible={false} style={styles.icon} />
      </View>
      <TitleMedium style={styles.quote}>{'"Journaling helped me feel better and more in control."'}</TitleMedium>
      {source ? <BodyMedium>{source}</BodyMedium> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16, marginTop: 32 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: COLORS.ZRV_LIGHT_CREAM,
  },
  icon: { width: 72, height: 72 },
  quote: { maxWidth: 280, textAlign: 'center' },
});
