import { useNavigation } from '@react-navigation/native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { FixedFooter } from '#/design/page/FixedFooter';
import { NEXT_BUTTON } from '#/design/page/nextButton';
import { usePageSave } from '#/design/page/usePageSave';
import { navigationService } from '#/navigation/navigationService';
import { resetToHomeAction } from '#/navigation/nestedNavigation';
import { userDataService } from '#/user/userDataService';
import { useUserProfile } from '#/user/useUserProfile';

import { MedicalRecordCommonHeader } from '../MedicalRecordCommonHeader';
import { useRequestParams } from './requestParams';
import { summarizeInstitutions } from './signatureFields';
import { useAfterRequest } from './useAfterRequest';

/** Says what the person is about to sign. */
export function MedicalPreHellosign() {
  const { signatureWebViewUrl, institutions, skipHellosign, isLongitudinalJourney = false } = useRequestParams();
  const { email } = useUserProfile();
  const { navigate } = useNavigation();
  const { isSaving: isLeaving, saveAndGoOn } = usePageSave();
  const goOn = useAfterRequest(isLongitudinalJourney);
  useAnalyticsViewEvent('MedicalRecords-SignatureIntro-View', { isLongitudinalJourney });

  function leaveWithoutSigning() {
    void saveAndGoOn(
      async () => userDataService.userSignComplete(),
      () => goOn(() => navigationService.navigateWithAction(resetToHomeAction({ name: 'PersonalizationCenter' }))),
    );
  }

  const providers = institutions ? summarizeInstitutions(institutions) : 'your oncology care providers';
  return (
    <FormStandardPageWrapper
      testID="PreHellosign"
      standardBackBehavior
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            ...NEXT_BUTTON,
            testID: 'NextButton',
            disabled: isLeaving,
            loading: isLeaving,
            onPress: skipHellosign
              ? leaveWithoutSigning
              : () => navigate('SignatureWebView', { url: signatureWebViewUrl, isLongitudinalJourney }),
          }}
        />
      }
    >
      <MedicalRecordCommonHeader
        headerTitle="Signature"
        infoMessage={
          skipHellosign
            ? `You will receive an email with instructions within the next few days at your email address: ${email}.`
            : `To complete the medical record request from ${providers}, sign the HIPAA Patient Access Request form via Dropbox Sign on the next page.`
        }
      />
    </FormStandardPageWrapper>
  );
}
