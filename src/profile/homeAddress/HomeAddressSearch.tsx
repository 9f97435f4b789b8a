import { useNavigation } from '@react-navigation/native';

import { usePageSave } from '#/design/page/usePageSave';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneyVisitStep } from '#/journeys/longitudinal/useLongitudinalJourney';
import { executeAction } from '#/navigation/actions/executeAction';
import { AddressSearch } from '#/records/address/AddressSearch';
import type { AddressRouteParams } from '#/records/address/addressRouteParams';

import { useHomeAddressStep } from './useHomeAddressStep';

/** Finds the home address while it is typed; the form comes next. */
export function HomeAddressSearch() {
  const { params, stepKey, sectionKey, eventData, ...page } = useHomeAddressStep('AddressSearch');
  const { skippable, componentName: _, ...formParams } = params;
  const { navigate } = useNavigation();
  const { mutateAsync: visitStep } = useLongitudinalJourneyVisitStep(stepKey);
  const { saveAndGoOn } = usePageSave();

  const openForm = (address?: AddressRouteParams) =>
    navigate('HomeAddress', { ...formParams, stepKey, sectionKey, componentName: 'Address', address });

  const skip = () =>
    void saveAndGoOn(
      () => visitStep(),
      ({ result }) => executeAction(getNextActionInSequence(result?.value, sectionKey)),
    );

  return (
    <AddressSearch
      testID="HomeAddressSearch"
      viewEventName="View"
      clickEventName="Click"
      eventData={eventData}
      title={params.title}
      subtitle={params.subtitle}
      navigateToNextScreen={openForm}
      skipAndNavigateToNextScreen={skippable ? skip : undefined}
      onCancel={page.cancel}
      progressBarPercentage={page.progressBarPercentage}
    />
  );
}
