import { Formik } from 'formik';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { canadianAddressSchema, usaAddressSchema } from '#/design/forms/validationSchemas';
import { PageHeader } from '#/design/page/PageHeader';
import { useAppRoute } from '#/navigation/useAppRoute';

import { ADDRESS_FIELD_ORDER, AddressInputs, useAddressInputRefs, validateByCountry } from '../../address/AddressInputs';
import { emptyAddress, type AddressRouteParams } from '../../address/addressRouteParams';
import { FormNextFooter } from '../../FormNextFooter';
import { useLabRequest, type LabRequestParams } from './labRequest';

const validate = validateByCountry(usaAddressSchema, canadianAddressSchema);

export function InvitaeAddressInfo() {
  const { params } = useAppRoute<LabRequestParams>();
  const eventData = { form_name: 'invitae', isLongitudinalJourney: params.isLongitudinalJourney };
  const inputs = useAddressInputRefs();
  const { isSending, send, patient, birth_date } = useLabRequest('invitae', {
    ...params,
    onFailure: () => logAnalyticsEvent('GenomicForm-AddressInfo-Error', eventData),
  });
  useAnalyticsViewEvent('GenomicForm-AddressInfo-View', eventData);

  return (
    <Formik<AddressRouteParams>
      initialValues={emptyAddress}
      validate={validate}
      onSubmit={({ street1, street2, city, state, zip, country }) =>
        send({ ...patient, birth_date, street1, street2, city, state, zip, country })
      }
    >
      <FormStandardPageWrapper
        testID="InvitaeAddressInfo"
        standardBackBehavior
        footerComponent={
          <FormNextFooter
            fieldOrder={ADDRESS_FIELD_ORDER}
            inputs={inputs}
            disabled={isSending}
            loading={isSending}
            onPress={() => logAnalyticsEvent('GenomicForm-AddressInfo-Click', { button_name: 'submit', ...eventData })}
            testID="SubmitButton"
          />
        }
      >
        <PageHeader title="Address" />
        <AddressInputs inputs={inputs} />
        <ErrorModal {...useErrorModal()} />
      </FormStandardPageWrapper>
    </Formik>
  );
}
