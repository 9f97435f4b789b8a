import { StackActions, useNavigation } from '@react-navigation/native';

import { zudaravBasicInfoSchema } from '#/design/forms/validationSchemas';
import { useUserProfile } from '#/user/useUserProfile';

import { PatientInformation } from './PatientInformation';
import { prefillFromServerFirst } from './prefill';

/** An address that is known needs no search. */
export function ZudaravBasicInfo() {
  const { dispatch } = useNavigation();
  const { street1 } = useUserProfile();
  return (
    <PatientInformation
      formName="zudarav"
      hasPhone
      schema={zudaravBasicInfoSchema}
      prefill={prefillFromServerFirst}
      goOn={(params) => dispatch(StackActions.push(street1 ? 'ZudaravAddress' : 'ZudaravAddressSearch', params))}
      testID="ZudaravBasicInfoPage"
    />
  );
}
