/*
 * Shows one property as a title with its joined summary, and runs the item's action when the
 * pencil is pressed. It holds no state, so a changed value appears only once the parent passes a
 * new item.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { runAction } from '#/content/elements/runAction';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { Label, Paragraph } from '#/design/typography';

import { joinSummary } from '../timeline/timelineEvent';
import type { ClinicalDetailEditItem } from './clinicalDetails';

/** A property of the diagnosis, with a pencil if it can be changed. */
export function EditClinicalDetailsItem({ summaryTitle, briefSummary, action }: ClinicalDetailEditItem) {
  // Without an action there is no pressable at all, not a disabled one. The icon of 24 with a hit
  // slop of 12 on each side gives a touch area of 48.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Label size="medium" emphasis="high">
          {summaryTitle}
        </Label>
        <Paragraph size="small" emphasis="medium">
          {joinSummary(briefSummary)}
        </Paragraph>
      </View>
      {action ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Edit ${summaryTitle}`}
          hitSlop={12}
          onPress={() => runAction(action)}
          testID="EditClinicalDetailsButton"
        >
          <MaterialCommunityIcon name="pencil-outline" size={24} color={COLORS.DARK_GRAY} />
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * The texts take all the width that is left, which keeps the pencil at the right edge and makes
 * long summaries wrap before it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.BLACK_12,
  },
  texts: { flex: 1 },
});
