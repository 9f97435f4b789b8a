import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { usePageSave } from '#/design/page/usePageSave';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneySaveAnswer } from '#/journeys/longitudinal/useLongitudinalJourney';
import { executeAction } from '#/navigation/actions/executeAction';
import { Address } from '#/records/address/Address';
import { emptyAddress, type AddressRouteParams } from '#/records/address/addressRouteParams';

import { useHomeAddressStep } from './useHomeAddressStep';

/** The home address is a step of the journey: once it is saved, the next one follows. */
export function HomeAddress() {
  const { params, stepKey, sectionKey, eventData, ...page } = useHomeAddressStep('Address');
  const { mutateAsync: saveAnswer } = useLongitudinalJourneySaveAnswer(stepKey);
  const { isSaving, saveAndGoOn } = usePageSave();
  useAnalyticsViewEvent('View', eventData);

  function submit(address: AddressRouteParams) {
    const submitted = new Map<string, unknown>(Object.entries(address));
    const fields = (params.fieldsToIncludeInEventData ?? []).flatMap(({ amplitudeKey, addressKey }) =>
      amplitudeKey && addressKey ? [[amplitudeKey, submitted.get(addressKey)]] : [],
    );
    logAnalyticsEvent('Click', { ...eventData, button_name: 'submit', ...Object.fromEntries(fields) });
    return saveAndGoOn(
      () => saveAnswer(address),
      (response) => executeAction(getNextActionInSequence(response?.result?.value, sectionKey)),
    );
  }

  return (
    <Address
      testID="HomeAddress"
      initialValues={emptyAddress}
      address={params.address}
      onSubmit={submit}
      onCancel={page.cancel}
      loading={isSaving}
      progressBarPercentage={page.progressBarPercentage}
      options={{
        headerTitle: params.title ?? 'Home Address',
        infoMessage:
          params.subtitle ?? 'Enter your mailing address. Currently available in the US and Canada only.',
      }}
    />
  );
}
