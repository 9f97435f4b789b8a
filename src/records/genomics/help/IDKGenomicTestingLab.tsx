import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { PersonalizationCTA } from '#/content/cta/PersonalizationCTA';
import { StandardPage } from '#/design/page/StandardPage';
import { usePageSave } from '#/design/page/usePageSave';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';
import { useUserProfile } from '#/user/useUserProfile';

import { useMedicalRecordStatus } from '../../useMedicalRecordStatus';
import { LargeTitle } from './LargeTitle';
import { RequestSentModal } from './RequestSentModal';
import { useLabHelp, useVisitGenomicStep } from './useLabHelp';

export interface IDKGenomicTestingLabParams {
  isLongitudinalJourney: boolean;
}

/** For somebody whose tumor was tested they don't know where: the medical records tell. */
export function IDKGenomicTestingLab() {
  const status = useMedicalRecordStatus();
  return (
    <StandardPage testID="IDKGenomicTestingLab" standardBackBehavior>
      <LargeTitle>Get your genomic test results</LargeTitle>
      {status === 'unauthorized' ? <AuthorizeRecords /> : <AskForHelp />}
    </StandardPage>
  );
}

function AuthorizeRecords() {
  const { isLongitudinalJourney } = useAppRoute<IDKGenomicTestingLabParams>().params;
  const { navigate } = useNavigation();
  const visitStep = useVisitGenomicStep();
  const { isSaving, saveAndGoOn } = usePageSave();

  function start() {
    void saveAndGoOn(
      async () => (isLongitudinalJourney ? visitStep() : undefined),
      () => navigate('BasicInfo', { isLongitudinalJourney }),
    );
  }

  return (
    <PersonalizationCTA
      titleText="Authorize medical records"
      bodyText="If you don't know which lab performed your genomic testing, we may be able to help once you authorize your medical records."
      buttonText="Get started"
      icon="stethoscope"
      showIconAbove
      showButtonArrow
      buttonDisabled={isSaving}
      onPress={start}
    />
  );
}

function AskForHelp() {
  const { isLongitudinalJourney } = useAppRoute<IDKGenomicTestingLabParams>().params;
  const { email = '' } = useUserProfile();
  const { isSending, isConfirming, send, closeConfirmation } = useLabHelp({ isLongitudinalJourney });

  return (
    <>
      <PersonalizationCTA
        titleText="Authorize genomic information"
        bodyText="Because you have authorized your medical records, we may be able to help retrieve your genomic records."
        buttonText="Get help"
        icon="genomic"
        showIconAbove
        showButtonArrow
        buttonDisabled={isSending}
        onPress={() => send('requestHelpIDKGenomicTestingLab', { hasMedicalRecords: true, isLongitudinalJourney })}
      />
      <RequestSentModal visible={isConfirming} onClose={closeConfirmation}>
        <TitleLarge style={styles.centred}>Help is on the way!</TitleLarge>
        <BodyLarge style={styles.centred}>
          {`You will receive an email shortly with further details at your email address: ${email}`}
        </BodyLarge>
      </RequestSentModal>
    </>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
