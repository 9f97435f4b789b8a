import { useFormikContext, validateYupSchema, yupToFormErrors } from 'formik';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnyObjectSchema } from 'yup';

import { FormikTextInput, type TextInputHandle } from '#/design/forms/FormikTextInput';

import { defaultState, isCanadian, type AddressRouteParams } from './addressRouteParams';
import { AUTOFILL } from './autofill';
import { CountryFormPicker } from './CountryFormPicker';
import { StateFormPicker } from './StateFormPicker';
import { ZipCodeFormTextInput } from './ZipCodeFormTextInput';

export const ADDRESS_FIELD_ORDER = ['street1', 'street2', 'city', 'state', 'zip', 'country'];

/** The fields that can take the focus. */
export function useAddressInputRefs() {
  const street1 = useRef<TextInputHandle>(null);
  const street2 = useRef<TextInputHandle>(null);
  const city = useRef<TextInputHandle>(null);
  const zip = useRef<TextInputHandle>(null);
  return { street1, street2, city, zip };
}

/** For a form's `validate`: the rules follow the country that is chosen. */
export function validateByCountry(usaSchema: AnyObjectSchema, canadianSchema: AnyObjectSchema) {
  return async (values: Pick<AddressRouteParams, 'country'>) => {
    try {
      await validateYupSchema(values, isCanadian(values) ? canadianSchema : usaSchema);
      return {};
    } catch (error) {
      return yupToFormErrors(error);
    }
  };
}

/** The fields of a postal address, in a form that holds them under the names of `AddressRouteParams`. */
export function AddressInputs({ inputs }: { inputs: ReturnType<typeof useAddressInputRefs> }) {
  const { values, touched, setValues, setTouched } = useFormikContext<AddressRouteParams>();
  const isCanada = isCanadian(values);

  /** States and postal codes of one country mean nothing in the other. */
  function changeCountry(country: string) {
    if (country === values.country) return;
    void setTouched({ ...touched, state: false, zip: false }, false);
    void setValues({ ...values, country, state: defaultState, zip: '' });
  }

  return (
    <>
      <FormikTextInput
        formKey="street1"
        label="Street 1"
        placeholder="Street Address 1"
        autoCapitalize="words"
        autoComplete="street-address"
        textContentType="streetAddressLine1"
        inputRef={inputs.street1}
        nextInputRef={inputs.street2}
        testID="AddressStreet1Input"
      />
      <FormikTextInput
        formKey="street2"
        label="Street 2"
        placeholder="Street Address 2"
        autoCapitalize="words"
        autoComplete="street-address"
        textContentType="streetAddressLine2"
        inputRef={inputs.street2}
        nextInputRef={inputs.city}
        testID="AddressStreet2Input"
      />
      <FormikTextInput
        formKey="city"
        label="City"
        placeholder="City"
        autoCapitalize="words"
        autoComplete={AUTOFILL.city}
        textContentType="addressCity"
        inputRef={inputs.city}
        nextInputRef={inputs.zip}
        testID="AddressCityInput"
      />
      <View style={styles.row}>
        <StateFormPicker isCanada={isCanada} style={styles.state} />
        <ZipCodeFormTextInput isCanada={isCanada} inputRef={inputs.zip} viewContainerStyle={styles.zip} />
      </View>
      <CountryFormPicker onChangeValue={changeCountry} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, zIndex: 3 },
  state: { flex: 3 },
  zip: { flex: 2 },
});
