import { asyncStore } from '#/platform/asyncStore';

import { appStatusService } from './appStatusService';

test('takes over the dismissal of an earlier release, once', async () => {
  const appStatus = JSON.stringify({ ctaDismissed: ['other', 'clinicalTrialMedicalRecords'] });
  await asyncStore.setItem('persist:root', JSON.stringify({ appStatus }));
  await appStatusService.hydrateFromLegacyReduxStorage();
  await appStatusService.hydrateFromLegacyReduxStorage();
  expect(appStatusService.getDismissedCTAs()).toEqual(['clinicalTrialMedicalRecords']);
});

test('a page is visited once in the list', () => {
  expect(appStatusService.getVisitedPages()).toEqual([]);
  appStatusService.trackVisitedPage('YourTreatmentPath');
  appStatusService.trackVisitedPage('YourTreatmentPath');
  expect(appStatusService.getVisitedPages()).toEqual(['YourTreatmentPath']);
});
