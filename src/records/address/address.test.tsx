import { act, screen, waitFor } from '@testing-library/react-native';

import { backend, openScreen, press } from '#/app/testScreens';

import { type } from '../testing';
import { Address } from './Address';
import { emptyAddress, type AddressRouteParams } from './addressRouteParams';
import { AddressSearch } from './AddressSearch';
import { autocompleteItemToAddressRouteParams } from './places';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const found = jest.fn<void, [AddressRouteParams | undefined]>();
const submitted = jest.fn<void, [AddressRouteParams]>();
beforeEach(() => jest.clearAllMocks());

const Search = () => <AddressSearch viewEventName="View" clickEventName="Click" navigateToNextScreen={found} />;

function openForm(address?: Partial<AddressRouteParams>) {
  const Form = () => (
    <Address
      initialValues={{ ...emptyAddress, ...address }}
      onSubmit={submitted}
      onCancel={() => {}}
      options={{ headerTitle: 'Address', infoMessage: '' }}
    />
  );
  openScreen({ Address: Form });
}

test('finds an address while it is typed', async () => {
  openScreen({ AddressSearch: Search });
  for (const text of ['1', '12', '12 old', '12 old mill']) await type('SearchQueryInput', text);
  await press('12 Old Mill Road');
  expect(found).toHaveBeenCalledWith({
    street1: '12 Old Mill Road',
    city: 'Wheeler County',
    state: 'OR',
    zip: '97830',
    country: 'USA',
    latLong: { lat: 44.73, lng: -120.03 },
  });
});

test.each([
  ['an unknown one', 'nowhere', undefined],
  ['a search that fails', 'maple', 500],
])('%s can be entered by hand', async (_case, text, status) => {
  if (status) backend.switches.fail({ path: '/maps/*', status, times: 99 });
  openScreen({ AddressSearch: Search });
  await type('SearchQueryInput', text);
  await screen.findByText(`We could not find an address for "${text}".`);
  await press('Add custom address');
  expect(found).toHaveBeenCalledWith();
});

test('a place gives as much of an address as is known of it', () => {
  const part = (type: string, long_name: string, short_name = '') => ({ types: [type], long_name, short_name });
  const address = (...address_components: object[]) => autocompleteItemToAddressRouteParams({ place_info: { address_components } });
  expect(address()).toEqual({ street1: '', city: '', state: '', zip: '' });
  expect(address(part('route', 'Main Street', 'Main St'), part('country', 'Canada', 'CA'))).toMatchObject({
    street1: 'Main Street',
    country: 'CA',
  });
  expect(address(part('country', 'France', 'FR'))).not.toHaveProperty('country');
});

const home = { street1: '1 Elm Street', city: 'Boise', state: 'ID', zip: '83702' };

test.each([
  [{ ...home, street1: 'x'.repeat(31) }, 'Street name is too long'],
  [{ ...home, zip: '83702-1234' }, 'Must be exactly 5 digits'],
  [{ ...home, state: '' }, 'State is required'],
  [{ ...home, country: 'CA', state: '' }, 'Province is required'],
  [{ ...home, country: 'CA', zip: 'D5V 2T6' }, 'Invalid Canadian postal code'],
  [{ ...home, country: 'CA', zip: 'm5v-2t6' }, undefined],
  [home, undefined],
])('%j: %s', async (address, message) => {
  openForm(address);
  await press('NextButton');
  if (message) await screen.findByText(message);
  else await waitFor(() => expect(submitted).toHaveBeenCalled());
  expect(submitted).toHaveBeenCalledTimes(message ? 0 : 1);
});

test('another country has other regions and codes', async () => {
  openForm(home);
  await press('CountryPicker');
  await press('Canada');
  await waitFor(() => expect(screen.getByTestId('AddressZipInput')).toHaveProp('value', ''));
  await press('StatePicker');
  await press('Yukon');
  await type('AddressZipInput', 'Y1A 1A1');
  // The form looks at what was typed before anybody can press the button.
  await act(() => new Promise(setImmediate));
  await press('NextButton');
  await waitFor(() => expect(submitted).toHaveBeenCalled());
  expect(submitted.mock.lastCall?.[0]).toMatchObject({ country: 'CA', state: 'YT', zip: 'Y1A 1A1' });
});
