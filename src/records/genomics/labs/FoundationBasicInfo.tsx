import { StackActions, useNavigation } from '@react-navigation/native';

import { foundationBasicInfoSchema } from '#/design/forms/validationSchemas';

import { PatientInformation } from './PatientInformation';
import { prefillFromServerFirst } from './prefill';

export function FoundationBasicInfo() {
  const { dispatch } = useNavigation();
  return (
    <PatientInformation
      formName="foundationMedicine"
      schema={foundationBasicInfoSchema}
      prefill={prefillFromServerFirst}
      goOn={(params) => dispatch(StackActions.push('FoundationCaseInfo', params))}
      testID="FoundationBasicInfoPage"
    />
  );
}
