import { screen } from '@testing-library/react-native';

import { openShareSheet } from '#/platform/share';

import { backend, openScreen, press, signIn } from '#/app/testScreens';
import { FollowUpCare } from './FollowUpCare';
import { FollowUpItemInfo } from './FollowUpItemInfo';
import { LongTermAndLateEffectItemInfo } from './LongTermAndLateEffectItemInfo';
import { LongTermAndLateEffects } from './LongTermAndLateEffects';
import { SurvivorshipCarePlan } from './SurvivorshipCarePlan';
import { SurvivorshipCarePlanPdfViewer } from './SurvivorshipCarePlanPdfViewer';

jest.mock('#/platform/share', () => ({ openShareSheet: jest.fn(async () => ({ success: true })) }));

const SCREENS = {
  YourTreatmentPath: SurvivorshipCarePlan,
  FollowUpCare,
  LongTermAndLateEffects,
  FollowUpItemInfo,
  LongTermAndLateEffectItemInfo,
  SurvivorshipCarePlanPdfViewer,
};
const sees = (text: string | RegExp) => screen.findByText(text);

test('the plan leads to each check-up, and can be handed on', async () => {
  await signIn('breast.survivor@example.com');
  openScreen(SCREENS);
  await press('Follow Up Care');
  await press('Mammogram');
  await sees('Understanding the Mammogram');
  screen.getByText('Once a year', { exact: true });

  await press('BackButton');
  await press('BackButton');
  await press('Share');
  await press('SharePdfButton');
  expect(openShareSheet).toHaveBeenCalledWith({
    type: 'application/pdf',
    url: expect.stringMatching(/SurvivorshipCarePlan_\d\d-\d\d-\d\d\.pdf$/),
  });
});

const box = { header: 'Follow ups', subheader: 'Planned' };

test.each([
  ['an empty box', { ...box, items: [] }, 'None'],
  ['a box without its rows', { ...box, itemsLoadErrorMessage: 'Look again later' }, 'Look again later'],
  ['no box', undefined, 'Sorry, there was an error'],
  ['a box whose rows have no title', { ...box, items: [{ caption: 'Due' }] }, 'Sorry, there was an error'],
])('%s shows "%s"', async (_name, clinicalFollowUps, shown) => {
  await signIn('breast.survivor@example.com');
  backend.switches.fail({ path: '/survivorship-care-plan/followUpCare', body: { clinicalFollowUps } });
  openScreen({ FollowUpCare });
  await sees(shown);
  if (shown !== 'None') expect(screen.queryByText('None')).toBeNull();
});

test('a check-up is on its calendar day everywhere; what is unknown says so', async () => {
  const data = { frequency: 0, previousDate: '2026-03-05T00:00:00.000Z', nextDate: 'soon', notes: '' };
  openScreen({ FollowUpItemInfo }, { item: { title: 'Scan', itemType: 'clinicalFollowUp', data } });
  await sees('3/5/2026');
  screen.getByText('0');
  expect(screen.getAllByText('Not applicable')).toHaveLength(2);
});

test('detail pages open without an item', async () => {
  openScreen({ LongTermAndLateEffectItemInfo });
  expect(await screen.findAllByText('Not applicable')).toHaveLength(4);
});

test('a plan that could not be fetched is asked for again by the person only', async () => {
  await signIn();
  openScreen({ SurvivorshipCarePlanPdfViewer });
  await sees('Error loading plan. Please try again.');
  backend.switches.fail({ path: '/survivorship-care-plan/pdfMobile', body: 'data:application/pdf;base64,JVBERg==' });
  await press('Try Again');
  await screen.findByTestId('SharePdfButton');
});
