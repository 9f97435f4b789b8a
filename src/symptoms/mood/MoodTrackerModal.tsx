import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { refetchQueries } from '#/base/queries/queryClient';
import { userServiceStorage } from '#/base/storage/userCopies';
import { NativeAd } from '#/content/ads/NativeAd';
import { StaticImageAd } from '#/content/ads/StaticImageAd';
import { useAdvertisingId } from '#/content/ads/useAdvertisingId';
import { useFetchAd } from '#/content/ads/useFetchAd';
import { ctaContentData, type CtaContentData } from '#/content/modals/ctaContentData';
import { displayToastAsync } from '#/design/toast/toastService';
import { SPACING } from '#/design/tokens/spacing';

import { readFeelingsBehind, userFeelingsService } from '../userFeelingsService';
import { MoodReview } from './MoodReview';
import { MoodSelection } from './MoodSelection';
import { MoodSheet, SheetCelebration } from './MoodSheet';

type Mode =
  | 'moodSelection'
  | 'submittingFeeling'
  | 'submissionError'
  | 'moodChangeReview'
  | 'deletingPreviousFeeling'
  | 'deletionError'
  | 'displayAd';

interface Props {
  dismissModal: () => void;
  /** Name of the screen under the sheet. */
  currentRoute?: string;
}

const ANSWERED_AT = 'latest-mood-tracker-modal-feeling-timestamp';
const GOOD = 4;

/** Asks once a day how the person feels, and answers with what the server has to say to it. */
export function MoodTrackerModal({ dismissModal, currentRoute }: Props) {
  const [mode, setMode] = useState<Mode>('moodSelection');
  const [message, setMessage] = useState<string>();
  const [review, setReview] = useState<CtaContentData>();
  const [isCelebrating, setIsCelebrating] = useState(false);
  const { data: ad } = useFetchAd('mood-tracker-modal');
  const { advertisingId = null } = useAdvertisingId();
  const hasAd = ad?.type === 'staticImageAd' || ad?.type === 'nativeAd';
  const isWaiting = mode === 'submittingFeeling' || mode === 'deletingPreviousFeeling';
  const mayLeave = isWaiting || mode === 'submissionError' || mode === 'deletionError';
  const hasLeft = useRef(false);

  useEffect(() => {
    Keyboard.dismiss();
    logAnalyticsEvent('MoodTrackerModal--View', { current_screen: currentRoute, mode });
  }, [currentRoute, mode]);

  function close() {
    dismissModal();
    void displayToastAsync('Your feeling was saved in the Tracker');
  }

  /** While saving takes long or fails, nobody is kept here. Its end is told wherever they are. */
  function leave() {
    hasLeft.current = isWaiting;
    dismissModal();
  }

  function fail(failedMode: Mode, failure: string) {
    if (hasLeft.current) return void displayToastAsync(failure);
    setMode(failedMode);
    setMessage(failure);
  }

  function showReview(feeling: number, response: unknown) {
    setIsCelebrating(feeling >= GOOD);
    setReview(ctaContentData(response));
    setMessage(undefined);
    setMode('moodChangeReview');
    userServiceStorage.set(ANSWERED_AT, Date.now());
    refetchQueries(['appActions']).catch(trackError);
    if (hasLeft.current) void displayToastAsync('Your feeling was saved in the Tracker');
  }

  async function takeBack() {
    setMode('deletingPreviousFeeling');
    try {
      await userFeelingsService.deleteLatestFeeling().finally(readFeelingsBehind);
      userServiceStorage.delete(ANSWERED_AT);
      setMode('moodSelection');
    } catch (error) {
      const failure = 'An error occurred deleting the previous feeling.';
      trackError(failure, { error });
      fail('deletionError', failure);
    }
    refetchQueries(['appActions']).catch(trackError);
    logAnalyticsEvent('MoodTrackerModal-Review-Click', { button_name: 'back' });
  }

  function goOnWithoutFeeling() {
    logAnalyticsEvent('MoodTrackerModal-Selection-Click', { button_name: 'continue' });
    if (mayLeave) leave();
    else setMessage('Select your feeling for today');
  }

  function renderContent() {
    switch (mode) {
      case 'moodChangeReview':
        return (
          <MoodReview
            content={review}
            onBack={() => void takeBack()}
            onContinue={() => (hasAd ? setMode('displayAd') : close())}
          />
        );
      case 'displayAd':
        return (
          <View style={styles.ad}>
            {ad?.type === 'nativeAd' ? <NativeAd ad={ad} onClose={close} advertisingId={advertisingId} /> : null}
            {ad?.type === 'staticImageAd' ? <StaticImageAd ad={ad} onClose={close} advertisingId={advertisingId} /> : null}
          </View>
        );
      default:
        return (
          <MoodSelection
            message={message}
            isWaiting={isWaiting}
            onContinue={goOnWithoutFeeling}
            onSubmitStart={() => setMode('submittingFeeling')}
            onSubmitSuccess={showReview}
            onSubmitError={() => fail('submissionError', 'An error occurred recording the selected mood.')}
          />
        );
    }
  }

  return (
    <MoodSheet onBackKey={mayLeave ? leave : undefined}>
      {renderContent()}
      {isCelebrating ? <SheetCelebration onFinish={() => setIsCelebrating(false)} /> : null}
    </MoodSheet>
  );
}

const styles = StyleSheet.create({ ad: { flexGrow: 1, padding: SPACING.BASE } });
