import { CommonActions } from '@react-navigation/native';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { getScaledSize, RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyMedium } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';

import caretRight from '../img/caret-right.png';
import dismissIcon from '../img/icon-dismiss.png';
import { useMedicalRecordCTAStatus } from './useMedicalRecordCTAStatus';
import { useMedicalRecordInitialScreen } from './useMedicalRecordInitialScreen';

interface Props {
  ctaKey: string;
  message: string;
  backgroundColor?: string;
  includeHorizontalMargin?: boolean;
}

/** An invitation to connect medical records, until that is done or the person has put it away. */
export function MedicalRecordCallToAction({
  ctaKey,
  message,
  backgroundColor = '#D1DEED',
  includeHorizontalMargin = false,
}: Props) {
  const { ctaStatus, manuallyDismissCTA } = useMedicalRecordCTAStatus(ctaKey);
  const firstScreen = useMedicalRecordInitialScreen();
  const size = getScaledSize();
  if (ctaStatus !== 'show') return null;

  function open() {
    logEvent(`user-pressCta${ctaKey}`);
    logEvent('CTA-MedicalRecord-Click', { type: 'navigate', ctaKey });
    void navigationService.dispatchWithAction(CommonActions.navigate(firstScreen));
  }

  function dismiss() {
    logEvent(`user-dismissCTA${ctaKey}`);
    logEvent('CTA-MedicalRecord-Click', { type: 'dismiss', ctaKey });
    manuallyDismissCTA();
  }

  return (
    <View style={[styles.banner, { backgroundColor }, includeHorizontalMargin && styles.margin]}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Dismiss"
        testID={`MedicalRecordCallToAction-${ctaKey}-Dismiss`}
        onPress={dismiss}
        style={styles.dismiss}
      >
        <Image source={dismissIcon} style={{ width: 15 * size, height: 15 * size }} />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityRole="button"
        testID={`MedicalRecordCallToAction-${ctaKey}`}
        onPress={open}
        style={styles.invitation}
      >
        <BodyMedium emphasis="high" style={styles.message}>
          {message}
        </BodyMedium>
        <Image source={caretRight} style={{ width: 10 * size, height: 20 * size }} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', borderRadius: RADIUS.STANDARD },
  margin: { marginHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  dismiss: { alignItems: 'center', justifyContent: 'center', minWidth: 48, minHeight: 48 },
  invitation: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12, paddingRight: 16 },
  message: { flex: 1 },
});
