import { useNavigation } from '@react-navigation/native';

import { AddressSearch } from '../address/AddressSearch';
import { useRequestParams } from './requestParams';

/** Where the patient lives: the search. */
export function MedicalAddressSearch() {
  const { basicInfo, institutions, isLongitudinalJourney, cancelAction } = useRequestParams();
  const { navigate } = useNavigation();
  return (
    <AddressSearch
      testID="AddressSearch"
      viewEventName="MedicalRecords-AddressSearch-View"
      clickEventName="MedicalRecords-AddressSearch-Click"
      navigateToNextScreen={(address) =>
        navigate('Address', {
          hideCancel: true,
          headerTitle: 'Home address',
          infoMessage: 'Enter your mailing address. Currently available in the US and Canada only.',
          address,
          basicInfo,
          institutions,
          isLongitudinalJourney,
          cancelAction,
        })
      }
    />
  );
}
