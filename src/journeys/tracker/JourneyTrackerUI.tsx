import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type LayoutRectangle } from 'react-native';

import { ViewAnalyticsObservable } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { animateNextLayout } from '#/design/motion';
import { ProgressBar } from '#/design/ProgressBar';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, Label } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { TRACKER_EVENT_DATA, useEnterJourney, type JourneyTrackerProps } from './journeyTracker';

interface Props extends JourneyTrackerProps {
  title: string;
  /** Of what the tracker is about. At 100 only the children are left. */
  percentage: number;
  buttonText: string;
  buttonAction: DataDrivenAction | undefined;
  /** What the events call the tracker. */
  sectionKey: string;
  /** The page that the tracker stands on, for the events. */
  routeName?: string;
  /** Told where in the box the progress bar's area lies. */
  onLayout?: (barArea: LayoutRectangle) => void;
  children?: ReactNode;
}

/** How far people are in completing their profile, and the way on. */
export function JourneyTrackerUI(props: Props) {
  const { percentage, buttonText, sectionKey, routeName, onLayout } = props;
  const [isCollapsed, setIsCollapsed] = useState(props.collapsed ?? false);
  const enterJourney = useEnterJourney();
  const isComplete = percentage === 100;

  function toggle() {
    animateNextLayout();
    setIsCollapsed(!isCollapsed);
  }

  function press() {
    const clickData = { section_key: sectionKey, button_name: buttonText, route_name: routeName };
    void enterJourney(props.buttonAction, clickData);
  }

  return (
    <ViewAnalyticsObservable
      eventName="View"
      eventData={{ ...TRACKER_EVENT_DATA, section_key: sectionKey, route_name: routeName }}
      viewThresholdRatio={0.5}
    >
      <View style={[styles.box, props.containerStyle]} testID="JourneyTracker">
        {isComplete ? null : (
          <>
            <View style={styles.titleRow}>
              <BodyLarge style={styles.title}>{props.title}</BodyLarge>
              {props.collapsable ? <Expander isCollapsed={isCollapsed} onPress={toggle} /> : null}
            </View>
            <View onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout)} testID="JourneyTrackerProgress">
              <ProgressBar type="determinate" progress={percentage / 100} style={styles.bar} />
            </View>
          </>
        )}
        {isCollapsed ? null : props.children}
        {isComplete ? null : (
          <PrimaryButton
            fullWidth
            enableHaptic
            buttonColor={COLORS.ZRV_DARK_BLUE}
            style={[styles.button, isCollapsed && styles.buttonUnderBar]}
            onPress={press}
            testID="JourneyTrackerButton"
          >
            {buttonText}
          </PrimaryButton>
        )}
      </View>
    </ViewAnalyticsObservable>
  );
}

function Expander({ isCollapsed, onPress }: { isCollapsed: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-expanded={!isCollapsed}
      hitSlop={16}
      onPress={onPress}
      style={styles.expander}
      testID="JourneyTrackerExpander"
    >
      <Label size="xSmall" emphasis="high">
        Next steps
      </Label>
      <MaterialCommunityIcon name={isCollapsed ? 'chevron-down' : 'chevron-up'} size={16} color={COLORS.DARK_GRAY} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { padding: 16, borderRadius: 8, backgroundColor: COLORS.GRAY_BLUE },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  expander: { flexDirection: 'row', alignItems: 'center' },
  bar: { height: 8 },
  button: { marginTop: 16, borderRadius: 8 },
  buttonUnderBar: { marginTop: 8 },
});
