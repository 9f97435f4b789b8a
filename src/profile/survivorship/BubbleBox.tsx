import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, BodySmall, LabelMedium, TitleMedium } from '#/design/typography';

import type { BubbleBoxData, BubbleBoxItem } from './carePlan';

export function BubbleBox({ data }: { data: BubbleBoxData }) {
  const { header, subheader, items = [], itemsLoadErrorMessage } = data;
  return (
    <View style={styles.box}>
      <View accessible accessibilityRole="header">
        <TitleMedium>{header}</TitleMedium>
      </View>
      <BodyLarge emphasis="medium">{subheader}</BodyLarge>
      {items.map((item, index) => (
        <BubbleBoxItemRow key={index} bubbleBoxItem={item} index={index} />
      ))}
      {items.length > 0 ? null : itemsLoadErrorMessage ? (
        <ErrorBubbleBoxResult message={itemsLoadErrorMessage} />
      ) : (
        <EmptyBubbleBoxResult />
      )}
    </View>
  );
}

export function BubbleBoxItemRow({ bubbleBoxItem: item, index }: { bubbleBoxItem: BubbleBoxItem; index: number }) {
  const { title, caption, captionColor, justifier, itemType } = item;
  const { navigate } = useNavigation();
  const page = itemType === 'clinicalFollowUp' ? 'FollowUpItemInfo' : 'LongTermAndLateEffectItemInfo';
  return (
    <Pressable
      accessibilityRole="button"
      testID={`BubbleBoxItemRow-${index}`}
      onPress={() => navigate(page, { item })}
      style={({ pressed }) => [styles.panel, styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <BodyLarge>{title}</BodyLarge>
        {caption ? (
          <LabelMedium emphasis="medium" style={captionColor ? { color: captionColor } : undefined}>
            {caption}
          </LabelMedium>
        ) : null}
        {justifier ? <BodySmall>{justifier}</BodySmall> : null}
      </View>
      <Chevron />
    </Pressable>
  );
}

export function EmptyBubbleBoxResult() {
  return (
    <View style={[styles.panel, styles.row]}>
      <BodyLarge style={styles.texts}>None</BodyLarge>
      <Chevron />
    </View>
  );
}

export function ErrorBubbleBoxResult({ message }: { message: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.panel}>
      <BodyLarge style={[styles.error, { color: colors.error }]}>{message}</BodyLarge>
    </View>
  );
}

function Chevron() {
  return <MaterialCommunityIcon name="chevron-right" size={24} color={COLORS.DARK_GRAY} />;
}

const styles = StyleSheet.create({
  box: { gap: 8, marginTop: 24, padding: 16, borderRadius: 16, backgroundColor: '#C4CCEA' },
  panel: { padding: 12, borderRadius: 8, backgroundColor: COLORS.WHITE },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56 },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
  error: { fontStyle: 'italic' },
});
