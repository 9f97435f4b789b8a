import { CommonActions, useNavigation } from '@react-navigation/native';

import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { UserStorage } from '#/base/storage/userStorage';
import { navigationService } from '#/navigation/navigationService';

import { Address } from '../address/Address';
import { emptyAddress, type AddressRouteParams } from '../address/addressRouteParams';
import { LAST_ADDRESS } from './patientBasicInfo';
import { useRequestParams } from './requestParams';
import { useLeaveRequest } from './useLeaveRequest';

/** Where the patient lives: the form, filled with what was found or entered before. */
export function MedicalAddress() {
  const params = useRequestParams();
  const { address, basicInfo, isLongitudinalJourney, cancelAction } = params;
  const { navigate } = useNavigation();
  const cancel = useLeaveRequest(params, () => navigationService.dispatchWithAction(CommonActions.goBack()));
  useAnalyticsViewEvent('MedicalRecords-Address-View', { isLongitudinalJourney });

  function submit(submitted: AddressRouteParams) {
    void UserStorage.setUserString(LAST_ADDRESS, JSON.stringify(submitted));
    navigate('Institution', { basicInfo, address: submitted, isLongitudinalJourney, cancelAction });
  }

  return (
    <Address
      testID="Address"
      initialValues={emptyAddress}
      address={address}
      onSubmit={submit}
      onCancel={cancel}
      options={{
        hideCancel: params.hideCancel,
        headerTitle: params.headerTitle ?? 'Address',
        infoMessage:
          params.infoMessage ?? 'Enter your mailing address. Currently available in the US and Canada only.',
        secondaryInfoMessage: params.secondaryInfoMessage,
      }}
    />
  );
}
