import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { FixedFooter } from '#/design/page/FixedFooter';
import { NEXT_BUTTON } from '#/design/page/nextButton';
import { StandardPage } from '#/design/page/StandardPage';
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
  const [isLeaving, setIsLeaving] = useState(false);
  const goOn = useAfterRequest(isLongitudinalJourney);
  useAnalyticsViewEvent('MedicalRecords-SignatureIntro-View', { isLongitudinalJourney });

  async function leaveWithoutSigning() {
    setIsLeaving(true);
    userDataService.userSignComplete();
    await goOn(() => navigationService.navigateWithAction(resetToHomeAction({ name: 'PersonalizationCenter' })));
    setIsLeaving(false);
  }

  const providers = institutions ? summarizeInstitutions(institutions) : 'your oncology care providers';
  return (
    <StandardPage
      testID="PreHellosign"
      standardBackBehavior
      disableTopPadding
      footerComponent={
        <FixedFooter
          primaryButtonProps={{
            ...NEXT_BUTTON,
            testID: 'NextButton',
            disabled: isLeaving,
            loading: isLeaving,
            onPress: skipHellosign
              ? () => void leaveWithoutSigning()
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
    </StandardPage>
  );
}
