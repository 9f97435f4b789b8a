import { StyleSheet, View } from 'react-native';

import { BOOLEAN_FLAGS, STRING_FLAGS, type BooleanFeatureFlag, type StringFeatureFlag } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag, useStringFeatureFlag } from '#/base/flags/useFeatureFlag';

import { InternalPage } from '../InternalPage';
import { PlainText } from '../PlainText';
import { SectionTitle } from './SectionTitle';

/** Route "DebugFeatureFlags". */
export function DebugFeatureFlags() {
  return (
    <InternalPage testID="DebugFeatureFlags" navBarTitle="Feature Flags">
      <SectionTitle>BOOLEANS</SectionTitle>
      {BOOLEAN_FLAGS.map((flag) => (
        <BooleanFlagRow key={flag} flag={flag} />
      ))}
      <SectionTitle>STRINGS</SectionTitle>
      {STRING_FLAGS.map((flag) => (
        <StringFlagRow key={flag} flag={flag} />
      ))}
    </InternalPage>
  );
}

function BooleanFlagRow({ flag }: { flag: BooleanFeatureFlag }) {
  return <FlagRow flag={flag} value={String(useBooleanFeatureFlag(flag, false).flagValue)} />;
}

function StringFlagRow({ flag }: { flag: StringFeatureFlag }) {
  return <FlagRow flag={flag} value={useStringFeatureFlag(flag, '').flagValue} />;
}

function FlagRow({ flag, value }: { flag: string; value: string }) {
  return (
    <View accessible style={styles.row}>
      <PlainText style={styles.flag}>{flag}</PlainText>
      <PlainText>{value}</PlainText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 8, marginBottom: 4 },
  flag: { flexShrink: 1, fontWeight: '800' },
});
