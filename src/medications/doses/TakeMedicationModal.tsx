import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { ErrorView } from '#/content/home/sectionFrame';
import { CancelButton } from '#/design/buttons/CancelButton';
import { TextButton } from '#/design/buttons/TextButton';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { ActivityIndicator } from '#/design/kit';
import { ModalBox } from '#/design/modal/ModalBox';
import { displayToastAsync } from '#/design/toast/toastService';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';

import type { Stored, UserMedication } from '../userMedication';
import { useUserMedicationsQuery } from '../userMedicationsService';
import { userDosesService } from '../userDosesService';

interface Props {
  userMedicationId: number;
  isVisible: boolean;
  /** Makes way for the next modal. */
  onDismiss: () => void;
}

/** Reminds of one medication. Reminders come from the server; this shows one that has arrived. */
export function TakeMedicationModal({ userMedicationId, isVisible, onDismiss }: Props) {
  const { data, isFetching, isError, refetch } = useUserMedicationsQuery();
  const medication = data?.find(({ id }) => id === userMedicationId);
  const name = medication?.name;
  const isAnswered = useRef(false);
  const hasLeft = useRef(false);
  useEffect(() => {
    logAnalyticsEvent('MedicationTracker-Modal-View', { medication_name: name });
  }, [name]);

  // The list at hand may be older than the medication: only a fresh one tells.
  const isMissing = isVisible && !medication && !isFetching && !isError;
  const giveUp = useEffectEvent(() => {
    onDismiss();
    void displayToastAsync('Sorry, we could not find the medication. Go to the Tracker to log your dose.');
  });
  useEffect(() => {
    if (isMissing) giveUp();
  }, [isMissing]);

  const logClick: Answering['logClick'] = (button_name, more) =>
    logAnalyticsEvent('MedicationTracker-Modal-Click', { medication_name: name, button_name, ...more });

  /** Of several quick taps the first one counts. */
  function isFirstAnswer() {
    const isFirst = !isAnswered.current;
    isAnswered.current = true;
    return isFirst;
  }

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

  if (!isVisible || isMissing) return null;
  return (
    <ModalBox onBackKey={close} testID="TakeMedicationModal">
      <View style={styles.titleRow}>
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleLarge>{`${name ?? 'Medication'} reminder`}</TitleLarge>
        </View>
        <CancelButton onPress={close} testID="TakeMedicationModalClose" />
      </View>
      {medication ? (
        <Answers medication={medication} isFirstAnswer={isFirstAnswer} logClick={logClick} leave={leave} />
      ) : (
        <View style={styles.waiting}>
          {isError ? (
            <ErrorView errorMessage="Your medications could not be loaded." retry={refetch} />
          ) : (
            <ActivityIndicator size="large" />
          )}
        </View>
      )}
    </ModalBox>
  );
}

interface Answering {
  isFirstAnswer: () => boolean;
  logClick: (button_name: string, more?: object) => void;
  leave: () => void;
}

function Answers({ medication, isFirstAnswer, logClick, leave }: Answering & { medication: Stored<UserMedication> }) {
  const { id, name, dosage, foodInfo } = medication;
  const [time, setTime] = useState(() => new Date());
  const [isSaving, setIsSaving] = useState(false);
  const doseData = { selected_date: time, dosage: dosage ?? undefined, food_info: foodInfo ?? undefined };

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
    if (dose) void displayToastAsync(`${name} was logged as taken.`);
    logClick('Take', doseData);
    leave();
  }

  return (
    <>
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
    </>
  );
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACING.SMALL },
  title: { flex: 1 },
  waiting: { marginTop: SPACING.BASE },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: SPACING.TINY, marginTop: SPACING.SMALL },
});
