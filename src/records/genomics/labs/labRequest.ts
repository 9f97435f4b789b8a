import { readBehind } from '#/base/queries/showChange';
import type { DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';
import { useUserProfile } from '#/user/useUserProfile';

import {
  createSignatureRequest,
  navigateToSignatureRequest,
  showFormSubmitAlert,
  type FormValues,
} from '../../signature/signatureRequests';
import { useFormToSign } from '../../signature/useFormToSign';

/** The labs that people can ask for their results here, as their forms are called. */
export type LabForm = 'foundationMedicine' | 'invitae' | 'zudarav';

/** The patient as entered. What else the server has prefilled is carried along and never sent. */
export interface LabBasicInfo {
  firstName: string;
  lastName: string;
  /** "MM/DD/YYYY" */
  birthDate: string;
  phone?: string;
}

/** What the pages of a lab's form hand on. */
export interface LabRequestParams {
  basicInfo?: LabBasicInfo;
  isLongitudinalJourney?: boolean;
}

const GENOMIC_REQUEST_RECEIVED: DataDrivenSingleAction<'navigate'> = {
  type: 'navigate',
  payload: {
    routeName: 'GenericInterstitialModal',
    params: {
      headerImageKey: 'helix',
      titleText: 'Genomic request received!',
      bodyText: 'This process takes some time. We will notify you once your test results have been retrieved.',
      buttonText: 'Okay',
      buttonOnPressParams: {
        notificationPermissionCheck: true,
        notificationPermissionBodyText:
          'Get alerted when your records have been retrieved and processed! Also receive updates about the latest treatments, clinical trial matches, news and more.',
      },
      analyticsPageName: 'GenomicRequestReceived',
    },
  },
};

interface Options extends LabRequestParams {
  onFailure?: () => void;
}

/** Has a lab's form with these values signed. */
export function useLabRequest(formName: LabForm, { basicInfo, isLongitudinalJourney, onFailure }: Options) {
  const profile = useUserProfile();
  const { isPreparing, prepareAndOpen } = useFormToSign(() => {
    onFailure?.();
    showFormSubmitAlert();
  });

  const patient = {
    first_name: basicInfo?.firstName || profile.firstName,
    last_name: basicInfo?.lastName || profile.lastName,
  };
  const birth_date = basicInfo?.birthDate || profile.birthDate;

  function send(values: FormValues) {
    return prepareAndOpen(
      async () => {
        readBehind(['appActions']);
        return createSignatureRequest(formName, values);
      },
      (request) =>
        navigateToSignatureRequest({
          ...request,
          successAction: GENOMIC_REQUEST_RECEIVED,
          isLongitudinalJourney,
          stepKey: 'genomicTestingFlow',
        }),
    );
  }

  return { isSending: isPreparing, send, patient, birth_date };
}
