import { mmkvService } from '#/base/storage/mmkvService';
import { localEvents } from '#/platform/localEvents';
import type { PatientStatus, UserRole } from '#/user/userProfile';

import { marketingEventService } from './marketingEventService';
import { userConsentService } from './userConsentService';

const sent = () => localEvents.marketingEvents.map(({ service, name }) => `${service} ${name}`);
const sentOnce = () => sent().filter((event) => event.startsWith('facebook')).map((event) => event.split(' ')[1]);
const storeDisease = (code: string) => mmkvService.getStorage('marketing').set('diseaseMarketingCode', code);

beforeEach(() => {
  localEvents.marketingEvents.length = localEvents.events.length = 0;
  marketingEventService.clearDisease();
});

test('nothing goes out before the person has consented', async () => {
  await marketingEventService.initializeMarketingServices();
  marketingEventService.logMarketingEventImmediate('c1000');
  expect(sent()).toEqual([]);
  expect(localEvents.events).toEqual([]);
});

describe('with consent', () => {
  beforeAll(async () => {
    userConsentService.setUserConsent(true);
    await marketingEventService.initializeMarketingServices();
  });

  test('a milestone goes to each service, then under the name for the disease', () => {
    marketingEventService.updateUserDetails({ marketingDiseaseCode: '01' });
    marketingEventService.logMarketingEventImmediate('c1000');
    const expected = ['appsFlyer c1000', 'facebook c1000', 'firebase c1000', 'appsFlyer c1001', 'facebook c1001', 'firebase c1001'];
    expect(sent()).toEqual(expected);
    expect(localEvents.events.map(({ properties }) => properties.data)).toEqual(
      expected.map((event) => ({ marketing_name: event.split(' ')[0], marketing_event: event.split(' ')[1] })),
    );
  });

  test.each([
    ['01', 'c100', ['c100']],
    ['00', 'c200', ['c200']],
    ['7', 'c200', ['c200']],
    ['1a', 'c200', ['c200']],
    ['15', 'c200', ['c200', 'c215']],
    ['15', 'settingsPageTestEvent', ['settingsPageTestEvent']],
    ['15', 'test-Event', []],
  ])('with the disease code "%s", %s is sent as %j', (code, event, names) => {
    storeDisease(code);
    marketingEventService.logMarketingEventImmediate(event);
    expect(sentOnce()).toEqual(names);
  });

  test.each<[UserRole, PatientStatus | null, string[]]>([
    ['patient', 'in-remission', ['c200', 'c800', 'c300', 'c1300', 'c1500']],
    ['patient', 'just-diagnosed', ['c200', 'c500', 'c300', 'c400', 'c1300', 'c1500', 'c1600']],
    ['caregiver', 'in-treatment', ['c200', 'c600', 'c2000', 'c1300']],
    ['caregiver', null, ['c2000', 'c1300']],
  ])('registration as %s, %s', (userRole, patient_status, names) => {
    marketingEventService.logMarketingEventsPostRegistration({ userRole, patient_status });
    expect(sentOnce()).toEqual(names);
  });
});
