import { lazy, Suspense, useState } from 'react';
import { Pressable, StyleSheet, View, type LayoutChangeEvent, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { hapticService } from '#/design/hapticService';
import { Floating } from '#/design/modal/Floating';
import { useIsMotionReduced } from '#/design/motion';
import { COLORS } from '#/design/tokens/colors';
import { Caption, TitleMedium } from '#/design/typography';

import type { LoggedFrom } from '../userFeelingsService';
import { FEELING_FACES } from './feelingFaces';
import { useFeelingSubmission } from './useFeelingSubmission';

export interface HowAreYouFeelingProps {
  loggedFrom?: LoggedFrom;
  /** With it a tap only chooses; without it, a tap records. */
  showSubmitButton?: boolean;
  /** The caller shows what follows. */
  isFromModal?: boolean;
  /** Called at a tap that records, before anything is sent, with what starts the confetti. */
  onRecordFeeling?: (feeling: number, celebrate: () => void) => void;
  onSubmitStart?: () => void;
  /** With the server's answer in a modal, else with nothing. */
  onSubmitSuccess?: (feeling: number, response?: unknown) => void;
  /** In place of the message that it failed. */
  onSubmitError?: () => void;
  onFinish?: () => void;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  style?: StyleProp<ViewStyle>;
  customButtonsContainerStyle?: StyleProp<ViewStyle>;
  customTitleLabelStyle?: StyleProp<TextStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  testID?: string;
}

const Celebration = lazy(() => import('./Celebration').then((m) => ({ default: m.Celebration })));

export function HowAreYouFeeling(props: HowAreYouFeelingProps) {
  const { showSubmitButton = false, isFromModal = false, onRecordFeeling, analyticsInfo, isFirst = false } = props;
  const [selected, setSelected] = useState<number>();
  const [isCelebrating, setIsCelebrating] = useState(false);
  const { isRecording, isBusy, submit } = useFeelingSubmission(props, () => setSelected(undefined));
  const isMotionReduced = useIsMotionReduced();

  function choose(feeling: number) {
    if (isBusy()) return;
    hapticService.light();
    setSelected(feeling);
    if (showSubmitButton) return;
    onRecordFeeling?.(feeling, () => setIsCelebrating(true));
    void submit(feeling);
  }

  const content = (
    <View testID={props.testID} onLayout={props.onLayout} style={[{ marginTop: isFirst ? 0 : 16 }, props.style]}>
      <TitleMedium testID="HowAreYouFeelingTitleLabel" style={props.customTitleLabelStyle}>
        How are you feeling today?
      </TitleMedium>
      <View role="radiogroup" style={[styles.faces, props.customButtonsContainerStyle]}>
        {FEELING_FACES.toReversed().map(({ feeling, Icon, name, label, testID }) => {
          const color = feeling === selected ? COLORS.BRAND : COLORS.BLACK_38;
          return (
            <Pressable
              key={feeling}
              accessibilityRole="radio"
              accessibilityLabel={name}
              aria-checked={feeling === selected}
              testID={testID}
              onPress={() => choose(feeling)}
              style={styles.face}
            >
              <Icon color={color} />
              {label ? <Caption style={[styles.label, { color }]}>{label}</Caption> : null}
            </Pressable>
          );
        })}
      </View>
      {showSubmitButton ? (
        <PrimaryButton
          alignSelf="flex-end"
          disabled={selected === undefined || isRecording}
          loading={isRecording}
          testID="HowAreYouFeelingSubmitButton"
          onPress={() => void submit(selected)}
          style={styles.submit}
        >
          Submit
        </PrimaryButton>
      ) : null}
      {isCelebrating && !isFromModal && !isMotionReduced ? (
        <Floating>
          <View style={styles.celebration}>
            <Suspense fallback={null}>
              <Celebration speed={1.5} onFinish={() => setIsCelebrating(false)} style={styles.confetti} />
            </Suspense>
          </View>
        </Floating>
      ) : null}
    </View>
  );

  if (!analyticsInfo) return content;
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>{content}</ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  faces: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 16 },
  face: { alignItems: 'center', minWidth: 48 },
  label: { marginTop: 8 },
  submit: { marginTop: 24 },
  celebration: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', pointerEvents: 'none' },
  // The drawing is twice as wide as high: it falls over the whole width of a phone.
  confetti: { height: 800, aspectRatio: 2 },
});
