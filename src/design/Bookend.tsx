/*
 * Lays out an optional text and optional action buttons in one wrapping row, inside a wrapper that
 * receives the analytics info. Each button carries its action as data and hands it to
 * `executeAction` when pressed, so the row itself knows nothing of what the actions do. Both parts
 * can be missing, and then no empty box is drawn for them.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';

import { MaterialCommunityIcon } from './icons/fonts';
import { Text } from './kit';
import { useAppTheme } from './theme';
import { cardWidth, SURFACE_TEXT_STYLES } from './tokens/surfaces';

export interface BookendButton {
  /**
   * Needed even with an icon, as it is the accessibility label, the testID suffix and the React
   * key; it must therefore be unique within the row.
   */
  text: string;
  /** Glyph of the main icon font, drawn in place of the text. */
  icon?: string;
  action: DataDrivenAction;
  disabled?: boolean;
}

export interface BookendProps {
  /**
   * Only undefined leaves the text out; an empty string still gets its box.
   */
  justifier?: string;
  buttons?: BookendButton[];
  /**
   * Takes away the top margin of 16 that otherwise sets the row off from what is above.
   */
  isFirst?: boolean;
  analyticsInfo?: AnalyticsInfo;
  testID?: string;
}

/** The row that closes a group of server-driven cards. */
export function Bookend({ justifier, buttons = [], isFirst, analyticsInfo, testID }: BookendProps) {
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <View testID={testID} style={[styles.row, isFirst && styles.firstRow]}>
        {justifier === undefined ? null : (
          <View style={styles.justifier}>
            <Text style={SURFACE_TEXT_STYLES.bookendJustifierText}>{justifier}</Text>
          </View>
        )}
        {buttons.length > 0 ? (
          <View style={styles.buttons}>
            {buttons.map((button) => (
              <ActionButton key={button.text} {...button} />
            ))}
          </View>
        ) : null}
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

/**
 * The accessibility label is set in both forms, since an icon alone would give a screen reader no
 * name to read. The slop of 12 widens the touch area around the small glyph or text.
 */
function ActionButton({ text, icon, action, disabled }: BookendButton) {
  const { colors } = useAppTheme();
  const { executeAction } = useExecuteAction();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={text}
      disabled={disabled}
      hitSlop={12}
      testID={`Bookend-${text}`}
      onPress={() => void executeAction(action)}
    >
      {icon ? (
        <MaterialCommunityIcon name={icon} size={20} color="#000000" />
      ) : (
        <Text style={[SURFACE_TEXT_STYLES.bookendTextButton, disabled && { color: colors.disabled }]}>{text}</Text>
      )}
    </TouchableOpacity>
  );
}

/**
 * The automatic left margin pushes the buttons to the right edge, whether they share the line with
 * the text, have wrapped below it or stand alone. The maximum width of 100% on both parts makes
 * long content wrap inside the row instead of overflowing it.
 */
const styles = StyleSheet.create({
  // Near the cards that it closes; texts that don't fit side by side stand below each other.
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 16,
    rowGap: 12,
    width: cardWidth,
    maxWidth: '100%',
    marginTop: 16,
  },
  firstRow: { marginTop: 0 },
  justifier: { maxWidth: '100%' },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: 20,
    rowGap: 12,
    maxWidth: '100%',
    marginLeft: 'auto',
  },
});
