import { Formik } from 'formik';

import { CancelButton } from '#/design/buttons/CancelButton';
import { FormStandardPageWrapper } from '#/design/forms/FormStandardPageWrapper';
import { canadianAddressSchema, usaAddressSchema } from '#/design/forms/validationSchemas';
import { ProgressBar } from '#/design/ProgressBar';

import { FormNextFooter } from '../FormNextFooter';
import { AddressCommonHeader, type HeadingTexts } from './AddressCommonHeader';
import { ADDRESS_FIELD_ORDER, AddressInputs, useAddressInputRefs, validateByCountry } from './AddressInputs';
import type { AddressRouteParams } from './addressRouteParams';

interface PageProps {
  onCancel: () => void;
  options: HeadingTexts & { hideCancel?: boolean };
  /** 0 to 1. */
  progressBarPercentage?: number;
  loading?: boolean;
  testID?: string;
}

interface Props extends PageProps {
  initialValues: AddressRouteParams;
  /** What is known already, laid over the initial values. */
  address?: Partial<AddressRouteParams>;
  /** Called with valid values only. */
  onSubmit: (address: AddressRouteParams) => void | Promise<unknown>;
}

const validate = validateByCountry(usaAddressSchema, canadianAddressSchema);

/** A form for a postal address. */
export function Address({ initialValues, address, onSubmit, ...page }: Props) {
  return (
    <Formik<AddressRouteParams> initialValues={{ ...initialValues, ...address }} validate={validate} onSubmit={onSubmit}>
      <AddressPage {...page} />
    </Formik>
  );
}

function AddressPage({ options, onCancel, progressBarPercentage, loading = false, testID }: PageProps) {
  const { hideCancel = false, ...texts } = options;
  const inputs = useAddressInputRefs();
  return (
    <FormStandardPageWrapper
      testID={testID}
      standardBackBehavior
      progressBar={
        progressBarPercentage === undefined ? null : <ProgressBar type="determinate" progress={progressBarPercentage} />
      }
      navBarChildren={hideCancel ? null : <CancelButton onPress={onCancel} />}
      footerComponent={
        <FormNextFooter fieldOrder={ADDRESS_FIELD_ORDER} inputs={inputs} disabled={loading} loading={loading} />
      }
    >
      <AddressCommonHeader {...texts} />
      <AddressInputs inputs={inputs} />
    </FormStandardPageWrapper>
  );
}
