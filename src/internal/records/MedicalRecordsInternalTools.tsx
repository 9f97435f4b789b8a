/*
 * Helps to find out why the medical records modal does or doesn't show on Home, and calls by hand
 * the endpoints that normally run after a form is signed. The modal part works on values in
 * `UserStorage` and on the modal data for Home. The form part sends requests for the signed-in
 * user's forms and shares one refetch between the buttons that pass it on.
 */
import { StyleSheet } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { refetchQueries } from '#/base/queries/queryClient';
import { UserStorage } from '#/base/storage/userStorage';
import { useUserStorageBoolean, useUserStorageNumber } from '#/base/storage/useUserStorage';
import { useApiDrivenModal } from '#/content/modals/useApiDrivenModal';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalPage } from '../InternalPage';
import { InternalToolsButton } from '../InternalToolsButton';
import { InternalToolsSection } from '../InternalToolsSection';
import { PlainText } from '../PlainText';

/** Route "MedicalRecordsInternalTools": why Home invites to request records, and what follows a signature. */
export function MedicalRecordsInternalTools() {
  return (
    <InternalPage testID="MedicalRecordsInternalTools" navBarTitle="Medical Records Internal Tools" disableTopPadding>
      <InternalToolsSection sectionTitle="Modal Tools">
        <MrModalInternalTools />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Form Tools">
        <MrFormInternalTools />
      </InternalToolsSection>
    </InternalPage>
  );
}

/**
 * Names of the stored values that the reset removes. They have to match the names used where the
 * values are written, and a new modal value stays behind after a reset unless it is added here.
 * The personalization values are cleared too, although the report doesn't show them.
 */
const MODAL_VALUES = [
  'relaunchCount',
  'lastViewedMedicalRecordsModal',
  'hasViewedSecondOpinionModal',
  'hasViewedExpiredHipaaModal',
  'hasViewedLargePersonalizationCTAModal',
  'lastViewSessionLargePersonalizationCTAModal',
  'lastViewSessionSmallPersonalizationCTAModal',
];

/**
 * Indents by four spaces, for the report on the page and for the answers of the endpoints.
 * Properties that are undefined are left out of the text.
 */
const asText = (value: unknown) => JSON.stringify(value, null, 4);

function MrModalInternalTools() {
  const { modalData } = useApiDrivenModal('Home');
  // The storage hooks are called while the object is built, so they must stay unconditional and in
  // the same order on each render. Without modal data, `modalVariant` and `sessionVisibility` are
  // undefined and vanish from the printed report, while `modalDataDefined` remains and reads
  // false. `lastViewedRelaunchSession` is stored under another name,
  // "lastViewedMedicalRecordsModal".
  const report = {
    modalDataDefined: modalData !== undefined,
    modalVariant: modalData?.variant,
    sessionVisibility: modalData?.sessionVisibility,
    relaunchCount: useUserStorageNumber('relaunchCount'),
    lastViewedRelaunchSession: useUserStorageNumber('lastViewedMedicalRecordsModal'),
    hasViewedSecondOpinionModal: useUserStorageBoolean('hasViewedSecondOpinionModal'),
    hasViewedExpiredHipaaModal: useUserStorageBoolean('hasViewedExpiredHipaaModal'),
    shouldModalBeVisible: modalData !== undefined,
  };
  return (
    <>
      <ButtonWithDescription
        buttonText="Reset MR modal"
        description="Resets any modal-related UserStorage values, including relaunchCount."
        onPress={() => MODAL_VALUES.forEach((name) => void UserStorage.removeUserItem(name))}
      />
      <PlainText>Visibility checks for the Home MR modal:</PlainText>
      <PlainText style={styles.report}>{asText(report)}</PlainText>
    </>
  );
}

const LATEST_FORM = 'It updates the latest auth form entry, regardless of whether it was completed.';

function MrFormInternalTools() {
  // Reloads the records summary, which depends on the state of the forms. The extract and expire
  // buttons hand it on, whereas the status button sends its request without any refetch.
  const refetch = () => refetchQueries(['medicalRecordSummaryCta']);
  return (
    <>
      <ButtonWithDescription
        buttonText="Update MR form status"
        description={`Manually calls the endpoint triggered at the end of the MR flow with 'signature-success' to update the signatureStatus and signedAt fields for a form.\n\n${LATEST_FORM}`}
        onPress={() => {
          // The empty `catch` below keeps a failed request from ending as an unhandled promise
          // rejection, so a failure leaves no trace on this screen.
          const body = { signatureStatus: 'signature-success' };
          // Nobody waits for how it went.
          apiClient.put('/authorization-forms/medicalRecordAuthorization/status', body).catch(() => {});
        }}
      />
      <InternalToolsButton
        buttonText="Extract MR PDF data"
        description={`Manually calls the endpoint triggered in the DropboxSign webhook to download the PDF from DropboxSign and save it to S3, extract the signature image and save it to S3, and extract the expiration type and date.\n\n${LATEST_FORM}`}
        onMutate={() => apiClient.put<unknown>('/authorization-forms/medicalRecordAuthorization/extractPdfData')}
        onSuccessMessage={asText}
        refetch={refetch}
      />
      <InternalToolsButton
        buttonText="Expire all existing MR forms"
        description="Calls the extractPdfData endpoint (to simulate the webhook triggering), then sets the expiration dates for all MR forms for this user to 20 years ago."
        onMutate={() => apiClient.put<unknown>('/authorization-forms/testing/expireMrForms')}
        onSuccessMessage={asText}
        refetch={refetch}
      />
    </>
  );
}

const styles = StyleSheet.create({ report: { color: 'green' } });
