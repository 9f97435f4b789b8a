import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, BodySmall, LabelLarge } from '#/design/typography';

import { ClockLoaderIcon } from './ClockLoaderIcon';

const STATUS_ICONS = {
  complete: { name: 'check-circle', color: COLORS.GREEN },
  'in-progress': { name: 'autorenew', color: COLORS.DARK_GRAY },
  incomplete: { name: 'chevron-right', color: COLORS.DARK_GRAY },
} as const;

interface Props {
  text: string;
  subtext?: string;
  /** Stands at the left unless there is progress to show. */
  leftIconKey?: string;
  status?: keyof typeof STATUS_ICONS;
  /** Shown from 0 until just before 100. */
  percentage?: number;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** Of the second text. */
  numberOfLines?: number;
  disabled?: boolean;
}

/** A way into one part of the journey, with how far it is. */
export function JourneyTrackerNavItem({ text, subtext, status = 'incomplete', percentage, ...props }: Props) {
  const progress = percentage !== undefined && percentage >= 0 && percentage < 100 ? percentage : undefined;
  const ownIcon = props.leftIconKey && <IconByKey iconKey={props.leftIconKey} />;
  const leftIcon =
    progress === undefined ? ownIcon : <ClockLoaderIcon percentage={progress} iconSize={24} iconColor={COLORS.GREEN} />;
  return (
    <Pressable
      role="button"
      disabled={props.disabled}
      onPress={props.onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, props.containerStyle]}
      testID={`JourneyTrackerNavItem-${text}`}
    >
      <View style={styles.left}>
        {leftIcon ? <View>{leftIcon}</View> : null}
        <View style={styles.texts}>
          <LabelLarge>{text}</LabelLarge>
          {subtext ? <BodySmall numberOfLines={props.numberOfLines}>{subtext}</BodySmall> : null}
        </View>
      </View>
      <View style={styles.right}>
        {progress === undefined ? null : <BodyMedium>{`${progress}%`}</BodyMedium>}
        <MaterialCommunityIcon {...STATUS_ICONS[status]} size={24} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: 16,
    borderWidth: 1,
    borderColor: COLORS.BLACK_12,
    borderRadius: 10,
    backgroundColor: COLORS.WHITE,
  },
  pressed: { opacity: 0.6 },
  left: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flexShrink: 1 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
