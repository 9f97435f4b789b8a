import { act, screen } from '@testing-library/react-native';

import { signIn } from '#/app/testScreens';

import { openRecordsPage, SCREENS } from './testing';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const names = [
  ...['institutions', 'basicInfo', 'address', 'isLongitudinalJourney', 'cancelAction', 'clearInstitutions', 'hideCancel'],
  ...['headerTitle', 'infoMessage', 'secondaryInfoMessage', 'flow', 'submittedMedicalInstitution', 'signatureWebViewUrl'],
  ...['url', 'skipHellosign', 'formName', 'formValues', 'successAction', 'token', 'signatureId', 'authorizationFormId'],
  ...['stepKey', 'issuer', 'markdownRuleOverrides', 'sectionChevronProps'],
];
const values = [null, 7, 'text', [null], [{}], { street1: 7, firstName: {}, city: [] }];

/** Links and cards of the server can open any of them. */
test.each(Object.keys(SCREENS) as (keyof typeof SCREENS)[])('%s opens with whatever it is given', async (name) => {
  await signIn();
  const failures: unknown[] = [];
  for (const value of values) {
    try {
      openRecordsPage(name, Object.fromEntries(names.map((param) => [param, value])));
      await act(() => new Promise(setImmediate));
    } catch (error) {
      failures.push([value, String(error)]);
    }
    screen.unmount();
  }
  expect(failures).toEqual([]);
});
