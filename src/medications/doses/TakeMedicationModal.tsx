import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { CancelButton } from '#/design/buttons/CancelButton';
import { TextButton } from '#/design/buttons/TextButton';
import { LoadingIndicator } from '#/design/feedback/LoadingIndicator';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { ModalBox } from '#/design/modal/ModalBox';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';

import type { Stored, UserMedication } from '../userMedication';
import { useUserMedicationById } from '../userMedicationsService';
import { userDosesService } from '../userDosesService';

interface Props {
  userMedicationId: number;
  isVisible: boolean;
  /** Makes way for the next modal. */
  onDismiss: () => void;
}

/** Reminds of one medication. Reminders come from the server; this shows one that has arrived. */
export function TakeMedicationModal({ userMedicationId, isVisible, onDismiss }: Props) {
  const { userMedication, isLoading } = useUserMedicationById(userMedicationId);
  const { displayToast } = useToast();
  const name = userMedication?.name;
  useEffect(() => {
    logAnalyticsEvent('MedicationTracker-Modal-View', { medication_name: name });
  }, [name]);

  const isMissing = isVisible && !isLoading && !userMedication;
  const giveUp = useEffectEvent(() => {
    onDismiss();
    displayToast('Sorry, we could not find the medication. Go to the Tracker to log your dose.');
  });
  useEffect(() => {
    if (isMissing) giveUp();
  }, [isMissing]);

  if (!isVisible || isMissing) return null;
  if (!userMedication) return <LoadingIndicator visible />;
  return <Reminder medication={{ ...userMedication, id: userMedicationId }} onDismiss={onDismiss} />;
}

interface ReminderProps {
  medication: Stored<UserMedication>;
  onDismiss: () => void;
}

function Reminder({ medication, onDismiss }: ReminderProps) {
  const { id, name, dosage, foodInfo } = medication;
  const { displayToast } = useToast();
  const [time, setTime] = useState(() => new Date());
  const [isSaving, setIsSaving] = useState(false);
  const isAnswered = useRef(false);
  const hasLeft = useRef(false);

  /** Of several quick taps the first one counts. */
  function isFirstAnswer() {
    const isFirst = !isAnswered.current;
    isAnswered.current = true;
    return isFirst;
  }

  const logClick = (button_name: string, more: object = {}) =>
    logAnalyticsEvent('MedicationTracker-Modal-Click', { medication_name: name, button_name, ...more });
  const doseData = { selected_date: time, dosage: dosage ?? undefined, food_info: foodInfo ?? undefined };

  /** The next reminder isn't closed with this one. */
  function leave() {
    if (!hasLeft.current) onDismiss();
    hasLeft.current = true;
  }

  /** Nobody has to wait until a dose is stored. */
  function close() {
    if (isFirstAnswer()) logClick('cancel');
    leave();
  }

  function skip() {
    if (!isFirstAnswer()) return;
    const params = { userMedication: medication, predefinedDateTimeToDisplay: time.toISOString() };
    void navigationService.navigateWithAction({ routeName: 'SkipMedication', params });
    logClick('Skip', doseData);
    leave();
  }

  async function take() {
    if (!isFirstAnswer()) return;
    setIsSaving(true);
    const dose = await userDosesService.takeMedicationDose(id, time);
    if (dose) displayToast(`${name} was logged as taken.`);
    logClick('Take', doseData);
    leave();
  }

  return (
    <ModalBox onBackKey={close} dismissable={false} contentContainerStyle={styles.box} testID="TakeMedicationModal">
      <View style={styles.titleRow}>
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleLarge>{`${name} reminder`}</TitleLarge>
        </View>
        <CancelButton onPress={close} testID="TakeMedicationModalClose" />
      </View>
      <DateTimePicker
        label="Time"
        showYear={false}
        initialDateTime={time}
        dateTimeSelectedCallback={setTime}
        callbackOnCancel={false}
        disabled={isSaving}
      />
      {dosage ? <BodyLarge>{dosage}</BodyLarge> : null}
      {foodInfo && foodInfo !== 'None' ? <BodyLarge>{foodInfo}</BodyLarge> : null}
      <View style={styles.buttons}>
        <TextButton disabled={isSaving} onPress={skip} testID="TakeMedicationModalSkip">
          Skip
        </TextButton>
        <TextButton disabled={isSaving} loading={isSaving} onPress={() => void take()} testID="TakeMedicationModalTake">
          Take
        </TextButton>
      </View>
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  box: {
    margin: SPACING.SMALL,
    padding: SPACING.BASE,
    borderRadius: RADIUS.STANDARD,
    backgroundColor: COLORS.WHITE,
  },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACING.SMALL },
  title: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: SPACING.TINY, marginTop: SPACING.SMALL },
});
