import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { BodyLarge, HeadlineSmall, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';
import { cardStyles } from './cardStyles';

export interface TitleRowProps {
  title?: string;
  subtitle?: string;
  /** A short note at the end of the heading's line, such as a count. */
  progressText?: string;
  progressTextType?: 'complete' | 'incomplete';
  /** Without it the row keeps its distance from what stands above. */
  isFirst?: boolean;
  titleVariant?: 'default' | 'large' | 'card';
  isCentered?: boolean;
  /** Makes the heading's line a button. */
  action?: DataDrivenAction;
  chip?: string;
  chipAlignment?: 'left' | 'right';
  analyticsInfo?: AnalyticsInfo;
  style?: StyleProp<ViewStyle>;
  titleTextRowStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** The heading of a group of cards. */
export function TitleRow(props: TitleRowProps) {
  const { subtitle, progressText, progressTextType, isFirst = false, isCentered = false, action, style } = props;
  const { colors } = useAppTheme();
  const progressColors = { complete: colors.accent, incomplete: colors.primary };
  const heading = <Heading {...props} />;

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <View testID={props.testID} style={[!isFirst && cardStyles.distance, isCentered && styles.centred, style]}>
        <View style={styles.line}>
          {action ? <HeadingButton action={action}>{heading}</HeadingButton> : heading}
          {progressText ? (
            <BodyLarge style={progressTextType && { color: progressColors[progressTextType] }}>
              {progressText}
            </BodyLarge>
          ) : null}
        </View>
        {subtitle ? (
          <BodyLarge emphasis="medium" style={isCentered && styles.centredText}>
            {subtitle}
          </BodyLarge>
        ) : null}
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

function HeadingButton({ action, children }: { action: DataDrivenAction; children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      hitSlop={12}
      style={[styles.heading, styles.button]}
      onPress={() => runKnownAction(action)}
      testID="TitleRowButton"
    >
      {children}
      <MaterialCommunityIcon name="arrow-right-circle" size={24} color={colors.primary} />
    </TouchableOpacity>
  );
}

function Heading({ title, chip, chipAlignment = 'left', isCentered = false, ...props }: TitleRowProps) {
  const { colors } = useAppTheme();
  const isChipAtRight = chipAlignment === 'right';
  const textStyle = [isCentered && styles.centredText, props.titleTextRowStyle];

  return (
    <View style={[styles.heading, styles.wrapping, isChipAtRight && styles.reversed]}>
      {chip ? (
        <View style={styles.chip}>
          <Text style={styles.chipText}>{chip}</Text>
        </View>
      ) : null}
      <View
        style={[styles.titleBox, !isChipAtRight && styles.wide]}
        {...(title && !props.action && { accessible: true, accessibilityRole: 'header' })}
      >
        {props.titleVariant === 'large' ? (
          <HeadlineSmall style={[styles.largeTitle, textStyle]}>{title}</HeadlineSmall>
        ) : props.titleVariant === 'card' ? (
          <TitleMedium style={textStyle}>{title}</TitleMedium>
        ) : (
          <Text style={[styles.title, props.action && [styles.pressableTitle, { color: colors.primary }], textStyle]}>
            {title}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { width: '100%', paddingVertical: 16 },
  centredText: { textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  heading: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // A title that doesn't fit beside the chip stands below it.
  wrapping: { flexWrap: 'wrap', rowGap: 4 },
  reversed: { flexDirection: 'row-reverse', justifyContent: 'flex-end' },
  button: { justifyContent: 'space-between' },
  titleBox: { flexShrink: 1, maxWidth: '100%' },
  wide: { flexGrow: 1 },
  title: { fontSize: 22, lineHeight: 28, fontWeight: '500', color: '#000000' },
  pressableTitle: { fontSize: 18, lineHeight: 24 },
  largeTitle: { marginTop: 16 },
  chip: {
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: COLORS.YELLOW,
  },
  chipText: { ...TEXT_STYLES.BODY_MEDIUM, color: COLORS.BLACK_87 },
});
