import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { Label, Paragraph } from '#/design/typography';

import { Banner, type BannerProps } from '../kit/Banner';
import { DisabledOverlay, PressedOverlay } from '../kit/overlays';
import { EVENT_TYPE_TO_LABEL, type TimelineEvent } from '../timelineEvent';

/** How a card tells the timeline its heights, so that the event's icon stands beside it. */
export interface CardHeightProps {
  onHeightChange?: (height: number) => void;
  /** Of the part that is always to be seen. */
  onCollapsedHeightChange?: (height: number) => void;
}

/** What the cards of all kinds of event take. */
export interface EventCardProps extends CardHeightProps {
  eventData: TimelineEvent;
  disabled?: boolean;
  /** Called before the card does what it is there for. */
  onPress?: () => void;
}

interface Props extends CardHeightProps {
  eventType: keyof typeof EVENT_TYPE_TO_LABEL;
  eventDate?: Date;
  title: string;
  bannerProps?: BannerProps;
  disabled?: boolean;
  onPress: () => void;
  children?: ReactNode;
}

/** The frame of the cards that open something. */
export function EventCardUI({ eventType, eventDate, title, bannerProps, disabled = false, onPress, ...props }: Props) {
  // Screen readers pass over all that lies inside a button: to them, only the texts at the top are one.
  const asButton = {
    accessible: true,
    focusable: !disabled,
    role: 'button',
    'aria-disabled': disabled,
    accessibilityActions: [{ name: 'activate' }],
    onAccessibilityAction: () => !disabled && onPress(),
  } as const;

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={disabled}
      onPress={onPress}
      onLayout={({ nativeEvent }) => {
        props.onHeightChange?.(nativeEvent.layout.height);
        props.onCollapsedHeightChange?.(nativeEvent.layout.height);
      }}
      style={styles.card}
      testID={`TimelineCard-${eventType}`}
    >
      {({ pressed }) => (
        <>
          <View {...asButton}>
            <View style={styles.header}>
              <Label size="small" style={styles.type}>
                {EVENT_TYPE_TO_LABEL[eventType]}
              </Label>
              <View style={styles.date}>
                <Paragraph size="xSmall" emphasis="medium">
                  {eventDate?.toLocaleDateString() ?? 'Add date'}
                </Paragraph>
                <IconByKey iconKey="chevron-right" size={20} color={COLORS.DARK_GRAY} />
              </View>
            </View>
            <Label size="medium" emphasis="high" style={styles.title}>
              {title}
            </Label>
          </View>
          {bannerProps ? <Banner {...bannerProps} disabled={disabled} containerStyle={styles.banner} /> : null}
          {props.children}
          {disabled ? <DisabledOverlay /> : null}
          {pressed ? <PressedOverlay /> : null}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: SPACING.SPACE_3,
    borderWidth: 1,
    borderColor: COLORS.GRAY_200,
    borderRadius: 12,
    backgroundColor: COLORS.WHITE,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  type: { flex: 1, color: COLORS.GRAY_BLUE_900 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { marginTop: 4 },
  banner: { marginTop: 8 },
});
