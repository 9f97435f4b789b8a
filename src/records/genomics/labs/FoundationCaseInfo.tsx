import { Formik } from 'formik';
import { useRef } from 'react';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { FormikTextInput, type TextInputHandle } from '#/design/forms/FormikTextInput';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { foundationCaseInfoSchema } from '#/design/forms/validationSchemas';
import { Markdown } from '#/design/markdown/Markdown';
import { PageHeader } from '#/design/page/PageHeader';
import { useAppRoute } from '#/navigation/useAppRoute';

import { FormNextFooter } from '../../FormNextFooter';
import { useLabRequest, type LabRequestParams } from './labRequest';

interface CaseInfo {
  caseNumber: string;
  orderingPhysician: string;
}

const NOTHING_KNOWN: CaseInfo = { caseNumber: '', orderingPhysician: '' };

/** What helps the lab to find the report, for those who know it. */
export function FoundationCaseInfo() {
  const { params } = useAppRoute<LabRequestParams>();
  const eventData = { form_name: 'foundationMedicine', isLongitudinalJourney: params.isLongitudinalJourney };
  const caseNumber = useRef<TextInputHandle>(null);
  const orderingPhysician = useRef<TextInputHandle>(null);
  const { isSending, send, patient, birth_date } = useLabRequest('foundationMedicine', {
    ...params,
    onFailure: () => logAnalyticsEvent('GenomicForm-CaseInfo-Error', eventData),
  });
  useAnalyticsViewEvent('GenomicForm-CaseInfo-View', eventData);

  function submit(form: CaseInfo) {
    return send({
      ...patient,
      birth_date,
      foundation_case_number: form.caseNumber,
      foundation_ordering_physician: form.orderingPhysician,
    });
  }

  return (
    <Formik<CaseInfo> initialValues={NOTHING_KNOWN} validationSchema={foundationCaseInfoSchema} onSubmit={submit}>
      <FormStandardPageWrapper
        testID="FoundationCaseInfoPage"
        standardBackBehavior
        footerComponent={
          <FormNextFooter
            fieldOrder={['caseNumber', 'orderingPhysician']}
            inputs={{ caseNumber, orderingPhysician }}
            disabled={isSending}
            loading={isSending}
            onPress={() => logAnalyticsEvent('GenomicForm-CaseInfo-Click', { button_name: 'submit', ...eventData })}
            testID="SubmitButton"
          />
        }
      >
        <PageHeader title="Foundation Medicine" />
        <Markdown>
          {"**Please note** that these fields are optional. If you don't know them, you can skip to the next page."}
        </Markdown>
        <FormikTextInput
          formKey="caseNumber"
          label="Foundation Medicine Case Number"
          inputRef={caseNumber}
          nextInputRef={orderingPhysician}
          testID="CaseNumberInput"
        />
        <FormikTextInput
          formKey="orderingPhysician"
          label="Ordering Physician"
          autoCapitalize="words"
          inputRef={orderingPhysician}
          testID="OrderingPhysicianInput"
        />
        <ErrorModal {...useErrorModal()} />
      </FormStandardPageWrapper>
    </Formik>
  );
}
