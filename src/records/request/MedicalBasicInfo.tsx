import { useNavigation } from '@react-navigation/native';
import { Formik, useFormikContext } from 'formik';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, type LayoutRectangle, type ScrollView } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { UserStorage } from '#/base/storage/userStorage';
import { useOnce } from '#/base/watched';
import { CancelButton } from '#/design/buttons/CancelButton';
import { BirthDateFormikPicker } from '#/design/forms/BirthDateFormikPicker';
import type { TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { NameFormikTextInput } from '#/design/forms/NameFormikTextInput';
import { basicInfoSchema } from '#/design/forms/validationSchemas';
import { enablePreFilledFormValues } from '#/internal/buildSwitches';
import { useInFlightQuestionnaire } from '#/journeys/questionnaire/inFlightQuestionnaireService';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';
import { useAppRoute } from '#/navigation/useAppRoute';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { readAddress, type AddressRouteParams } from '../address/addressRouteParams';
import { FormNextFooter } from '../FormNextFooter';
import { MedicalRecordCommonHeader } from '../MedicalRecordCommonHeader';
import { MOST_INSTITUTIONS, randomInstitutionNumber } from '../providers/customInstitution';
import { readGivenInstitutions } from '../providers/institutions';
import { useSelectedInstitutionsContext } from '../selectedInstitutions';
import { LAST_ADDRESS, type PatientBasicInfo } from './patientBasicInfo';
import { useRequestParams, type RecordRequestParams } from './requestParams';
import { SSNFormInput } from './SSNFormInput';

const FIELD_ORDER = ['firstName', 'lastName', 'maidenOrOtherName', 'birthDate', 'ssn'];
const ANALYTICS = {
  featureName: 'MedicalRecords',
  componentName: 'BasicInfo',
  trackVisibility: true,
  trackPageBackClickEvent: true,
};
const TEST_SSN = '1234';

/** Begins the request for medical records: whose they are. */
export function MedicalBasicInfo() {
  const params = useRequestParams();
  const profile = useUserProfile();
  const initialValues = useOnce(() => getInitialValues(profile));
  const goOn = useNextPage(params);
  usePreselection();
  useAnalyticsViewEvent('MedicalRecords-BasicInfo-View', { isLongitudinalJourney: params.isLongitudinalJourney });

  return (
    <Formik<PatientBasicInfo> initialValues={initialValues} validationSchema={basicInfoSchema} onSubmit={goOn}>
      <BasicInfoPage />
    </Formik>
  );
}

/** Whoever isn't the patient fills in somebody else's details. */
function getInitialValues(profile: Partial<UserProfileData>): PatientBasicInfo {
  if (profile.userRole !== 'patient') return { firstName: '', lastName: '', maidenOrOtherName: '', birthDate: '', ssn: '' };
  const knowsBirthDate = profile.has_full_birthday || enablePreFilledFormValues;
  return {
    firstName: profile.first_name ?? '',
    lastName: profile.last_name ?? '',
    maidenOrOtherName: profile.middle_name ?? '',
    birthDate: (knowsBirthDate && profile.birth_date) || '',
    ssn: profile.ssn || (enablePreFilledFormValues ? TEST_SSN : ''),
  };
}

/** Providers that the page is opened with replace those chosen before. */
function usePreselection() {
  const given = useAppRoute().params.institutions;
  const { setSelectedInstitutions } = useSelectedInstitutionsContext();
  const preselect = useEffectEvent(() => {
    const institutions = readGivenInstitutions(given) ?? [];
    if (institutions.length === 0) return;
    setSelectedInstitutions(
      institutions.slice(0, MOST_INSTITUTIONS).map(({ number, entityType = 'institution', ...institution }) => ({
        ...institution,
        entityType,
        number: number || randomInstitutionNumber(),
      })),
    );
  });
  useEffect(() => preselect(), [given]);
}

function useNextPage({ clearInstitutions, institutions, isLongitudinalJourney, cancelAction }: Partial<RecordRequestParams>) {
  const { navigate } = useNavigation();
  const selection = useSelectedInstitutionsContext();
  // Who comes back to correct a name keeps the providers chosen since.
  const hasCleared = useRef(false);

  return async (basicInfo: PatientBasicInfo) => {
    if (clearInstitutions && !hasCleared.current) selection.clearInstitutions();
    hasCleared.current = true;
    const address = await readLastAddress();
    const params = {
      basicInfo,
      institutions: clearInstitutions ? [] : institutions,
      isLongitudinalJourney,
      cancelAction,
    };
    if (address) navigate('Address', { ...params, address });
    else navigate('AddressSearch', params);
  };
}

async function readLastAddress(): Promise<Partial<AddressRouteParams> | undefined> {
  const text = await UserStorage.getUserString(LAST_ADDRESS);
  if (!text) return undefined;
  try {
    return readAddress(JSON.parse(text));
  } catch (cause) {
    trackError('Could not parse stored address', { cause });
    return undefined;
  }
}

function BasicInfoPage() {
  const { isSubmitting, dirty } = useFormikContext<PatientBasicInfo>();
  const firstName = useRef<TextInputHandle>(null);
  const lastName = useRef<TextInputHandle>(null);
  const maidenOrOtherName = useRef<TextInputHandle>(null);
  const ssn = useRef<TextInputHandle>(null);
  const page = useRef<ScrollView>(null);
  const birthDate = useRef<LayoutRectangle>(undefined);
  const isBusy = dirty && isSubmitting;

  return (
    <FormStandardPageWrapper
      testID="BasicInfo"
      innerRef={page}
      onBack={useBack()}
      analyticsInfo={ANALYTICS}
      navBarChildren={<JourneyCancelButton disabled={isSubmitting} />}
      footerComponent={
        <FormNextFooter
          fieldOrder={FIELD_ORDER}
          inputs={{ firstName, lastName, maidenOrOtherName, ssn }}
          fieldLayouts={() => ({ birthDate: birthDate.current })}
          page={page}
          disabled={isBusy}
          loading={isBusy}
          onPress={() => logAnalyticsInfoEvent(ANALYTICS, 'Click', { button_name: 'next', test_id: 'NextButton' })}
        />
      }
    >
      <MedicalRecordCommonHeader
        headerTitle="Patient information"
        infoMessage="We need this information to retrieve your medical records from your oncology care facility."
      />
      <NameFormikTextInput
        formKey="firstName"
        label="Legal first name"
        autoComplete="given-name"
        textContentType="givenName"
        inputRef={firstName}
        nextInputRef={lastName}
        testID="FirstNameInput"
      />
      <NameFormikTextInput
        formKey="lastName"
        label="Legal last name"
        autoComplete="family-name"
        textContentType="familyName"
        inputRef={lastName}
        nextInputRef={maidenOrOtherName}
        testID="LastNameInput"
      />
      <NameFormikTextInput
        formKey="maidenOrOtherName"
        label="Maiden/other name"
        infoHelperText="Enter additional names that your medical records might be located under."
        autoComplete="family-name"
        textContentType="familyName"
        inputRef={maidenOrOtherName}
        nextInputRef={ssn}
        testID="MaidenOrOtherNameInput"
      />
      <BirthDateFormikPicker
        label="Date of birth (required)"
        style={styles.afterHelperText}
        setFieldCoords={(layout) => {
          birthDate.current = layout;
        }}
      />
      <SSNFormInput
        infoHelperText="This is a unique identifier that helps ensure we locate the correct medical records."
        inputRef={ssn}
      />
    </FormStandardPageWrapper>
  );
}

/** Who came here out of a questionnaire goes back to its end. */
function useBack(): () => void {
  const { goBack, navigate } = useNavigation();
  const { inFlightQuestionnaire } = useInFlightQuestionnaire();
  return () => (inFlightQuestionnaire?.completed === false ? navigate('FinalizeQuestionnaire') : goBack());
}

function JourneyCancelButton({ disabled }: { disabled: boolean }) {
  const { cancelAction } = useRequestParams();
  const { executeAction } = useExecuteAction();
  if (!isDataDrivenAction(cancelAction)) return null;
  return <CancelButton disabled={disabled} onPress={() => void executeAction(cancelAction)} />;
}

const styles = StyleSheet.create({ afterHelperText: { marginTop: 12 } });
