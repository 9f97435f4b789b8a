import { StackActions, useNavigation } from '@react-navigation/native';

import { invitaeBasicInfoSchema } from '#/design/forms/validationSchemas';

import { PatientInformation } from './PatientInformation';
import { prefillFromProfileFirst } from './prefill';

export function InvitaeBasicInfo() {
  const { dispatch } = useNavigation();
  return (
    <PatientInformation
      formName="invitae"
      hasPhone
      birthDateLabel="Birth Date"
      nameAutoComplete="name"
      schema={invitaeBasicInfoSchema}
      prefill={prefillFromProfileFirst}
      goOn={(params) => dispatch(StackActions.push('InvitaeAddressInfo', params))}
      testID="InvitaeBasicInfoPage"
    />
  );
}
