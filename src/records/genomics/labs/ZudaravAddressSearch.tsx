import { useNavigation } from '@react-navigation/native';

import { useAppRoute } from '#/navigation/useAppRoute';

import { AddressSearch } from '../../address/AddressSearch';
import type { LabRequestParams } from './labRequest';

export function ZudaravAddressSearch() {
  const { basicInfo, isLongitudinalJourney } = useAppRoute<LabRequestParams>().params;
  const { navigate } = useNavigation();
  return (
    <AddressSearch
      testID="ZudaravAddressSearch"
      viewEventName="GenomicForm-AddressSearch-View"
      clickEventName="GenomicForm-AddressSearch-Click"
      eventData={{ form_name: 'zudarav', isLongitudinalJourney }}
      navigateToNextScreen={(address) =>
        navigate('ZudaravAddress', { hideCancel: true, address, basicInfo, isLongitudinalJourney })
      }
    />
  );
}
