import { useNavigation } from '@react-navigation/native';
import { Formik, useFormikContext } from 'formik';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { useOnce } from '#/base/watched';
import { CancelButton } from '#/design/buttons/CancelButton';
import { FormikTextInput, type TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { canadianMedicalInstitutionSchema, usaMedicalInstitutionSchema } from '#/design/forms/validationSchemas';
import { HeadlineSmall } from '#/design/typography';
import { enablePreFilledFormValues } from '#/internal/buildSwitches';

import { ADDRESS_FIELD_ORDER, AddressInputs, useAddressInputRefs, validateByCountry } from '../address/AddressInputs';
import { emptyAddress, type AddressRouteParams } from '../address/addressRouteParams';
import { FormNextFooter } from '../FormNextFooter';
import { customInstitution } from '../providers/customInstitution';
import { useSelectedInstitutionsContext } from '../selectedInstitutions';
import { useRequestParams } from './requestParams';

type InstitutionForm = AddressRouteParams & { name: string };

const FIELD_ORDER = ['name', ...ADDRESS_FIELD_ORDER];
const SAMPLE_ADDRESS: AddressRouteParams = {
  street1: '410 Riverside Drive',
  street2: '',
  city: 'Portland',
  state: 'OR',
  zip: '97205',
  country: 'USA',
};

const validate = validateByCountry(usaMedicalInstitutionSchema, canadianMedicalInstitutionSchema);

/** A provider that the search doesn't know. */
export function EditMedicalInstitution() {
  const params = useRequestParams();
  const { addInstitution } = useSelectedInstitutionsContext();
  const { goBack } = useNavigation();
  const initialValues = useOnce<InstitutionForm>(() => ({
    name: params.submittedMedicalInstitution ?? '',
    ...(enablePreFilledFormValues ? SAMPLE_ADDRESS : emptyAddress),
  }));
  useAnalyticsViewEvent('MedicalRecords-InstitutionAdd-View');

  function submit({ name, ...address }: InstitutionForm) {
    logAnalyticsEvent('MedicalRecords-InstitutionAdd-Click', { button_name: 'add' });
    if (params.createNewInstitutionForMedicalRecordFlow) {
      addInstitution(customInstitution(name, address));
      logEvent('user-createMedicalInstitution');
    }
    goBack();
  }

  return (
    <Formik<InstitutionForm> initialValues={initialValues} validate={validate} onSubmit={submit}>
      <InstitutionPage />
    </Formik>
  );
}

function InstitutionPage() {
  const { isSubmitting } = useFormikContext<InstitutionForm>();
  const { goBack } = useNavigation();
  const name = useRef<TextInputHandle>(null);
  const inputs = useAddressInputRefs();

  function cancel() {
    logAnalyticsEvent('MedicalRecords-InstitutionAdd-Click', { button_name: 'cancel' });
    goBack();
  }

  return (
    <FormStandardPageWrapper
      testID="EditMedicalInstitution"
      standardBackBehavior
      navBarChildren={<CancelButton disabled={isSubmitting} onPress={cancel} />}
      footerComponent={<FormNextFooter fieldOrder={FIELD_ORDER} inputs={{ name, ...inputs }} disabled={isSubmitting} />}
    >
      <View accessible accessibilityRole="header" style={styles.heading}>
        <HeadlineSmall>Medical Institution</HeadlineSmall>
      </View>
      <FormikTextInput
        formKey="name"
        label="Medical Institution Name"
        placeholder="Medical Institution Name"
        autoCapitalize="words"
        inputRef={name}
        nextInputRef={inputs.street1}
        testID="NameInput"
      />
      <AddressInputs inputs={inputs} />
    </FormStandardPageWrapper>
  );
}

const styles = StyleSheet.create({ heading: { marginBottom: 8 } });
