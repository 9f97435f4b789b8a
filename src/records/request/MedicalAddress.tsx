import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';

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
  const { dispatch, isFocused } = useNavigation();
  const cancel = useLeaveRequest(params, () => navigationService.dispatchWithAction(CommonActions.goBack()));
  useAnalyticsViewEvent('MedicalRecords-Address-View', { isLongitudinalJourney });

  function submit(submitted: AddressRouteParams) {
    void UserStorage.setUserString(LAST_ADDRESS, JSON.stringify(submitted));
    // Whoever began with their providers has that page open below: going back to it would close those filled in since.
    const next = StackActions.push('Institution', { basicInfo, address: submitted, isLongitudinalJourney, cancelAction });
    if (isFocused()) dispatch(next);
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
