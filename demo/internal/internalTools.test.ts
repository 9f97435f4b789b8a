/*
 * Tests the tools that let staff skip waiting times, by sending requests to a running demo
 * backend. Each test follows one pattern: look at the state, move something into the past, and
 * look again. All of them share one backend and mostly the same staff account, so what one test
 * changes can still be there in the next.
 */
import { signIn } from '../testClient';
import { startDemoBackend, type DemoBackend } from '../server';

let backend: DemoBackend;
beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

interface Card {
  /**
   * Other featured content may come without it; `titlesOnHome` passes over that.
   */
  stepCardUI?: { content: { title: string } };
}

async function titlesOnHome(person: Awaited<ReturnType<typeof signIn>>): Promise<string[]> {
  const { content } = (await person.get('/home/featured')) as { content: Card[] };
  return content.flatMap(({ stepCardUI }) => stepCardUI?.content.title ?? []);
}

test('a campaign comes back once it is forgotten, and again after weeks', async () => {
  const staff = await signIn(backend, 'staff@example.com');
  const answer = (card: string, text: string) =>
    staff.post('/actionable-events', {
      eventName: 'answeredCampaignCard',
      eventData: { campaignName: 'her2LowCampaign', card, answer: text },
    });
  const cardTitles = ['Have you heard of HER2-low?', 'What do you know about this?'];
  // The sample answers are 10 days old, well within the 6 weeks after which the status card
  // returns.
  expect(await titlesOnHome(staff)).not.toEqual(expect.arrayContaining(cardTitles));

  await staff.send('DELETE', '/campaigns/resetCampaign/her2LowCampaign');
  expect(await titlesOnHome(staff)).toEqual(expect.arrayContaining(cardTitles));
  // The reset has removed the answer to the first survey, so there is no earlier date to report.
  expect((await staff.post('/campaigns/triggerPostCampaignSurvey/her2LowCampaign/8', {})).previousDate).toBeUndefined();

  // Both cards need an answer before the routes below have something to move back.
  await answer('statusCard', 'No');
  await answer('pre-campaign', 'Not much');
  expect(await titlesOnHome(staff)).not.toEqual(expect.arrayContaining([cardTitles[0]]));
  // Puts the 'No' 43 days back, one more than the 42 of its cycle.
  await staff.post('/campaigns/triggerCycleForStatusCard/her2LowCampaign/6', {});
  // Puts the first survey 57 days back, past its 56, which brings up the second one.
  await staff.post('/campaigns/triggerPostCampaignSurvey/her2LowCampaign/8', {});
  expect(await titlesOnHome(staff)).toEqual(expect.arrayContaining([cardTitles[0], 'What do you know about it today?']));
});

test('who has signed a request for records can make another once it has expired', async () => {
  const staff = await signIn(backend, 'staff@example.com');
  const hasRequest = async () => ((await staff.get('/users/profile')).data as { finishedMedicalFlow: boolean }).finishedMedicalFlow;
  await staff.put('/authorization-forms/medicalRecordAuthorization/status', { signatureStatus: 'signature-success' });
  expect(await hasRequest()).toBe(true);
  await staff.send('PUT', '/authorization-forms/testing/expireMrForms');
  // An expired request no longer counts as finished.
  expect(await hasRequest()).toBe(false);

  const patient = await signIn(backend, 'patient@example.com');
  await patient.send('PUT', '/authorization-forms/testing/expireMrForms');
  // Nothing is signed for the patient in this test; after the expiry alone, the app must offer a
  // renewal.
  expect(await patient.get('/modals/medicalRecordSummaryCta')).toMatchObject({ callToAction: 'Renew my request' });
});

test('after weeks the journey asks for the medicines again, and whether a test has been made', async () => {
  const staff = await signIn(backend, 'staff@example.com');
  const openSteps = async () => {
    const { result } = (await staff.get('/longitudinal-journey/state')) as {
      result: { value: { sequence: { steps: { key: string }[] }[] } };
    };
    // Flattens the sequence into the keys of its steps, so their grouping doesn't matter here.
    return result.value.sequence.flatMap(({ steps }) => steps.map(({ key }) => key));
  };
  // Shows that the step is absent at first, so its later appearance comes from the calls in
  // between.
  expect(await openSteps()).not.toEqual(expect.arrayContaining(['medicines']));
  await staff.put('/longitudinal-journey/setMedicationsOutdated', { daysAgo: 95 });
  await staff.post('/longitudinal-journey/setActionableEventOutdated/updated-tested-for-ki67/29');
  expect(await openSteps()).toEqual(expect.arrayContaining(['medicines', 'testedForKi67Question']));
  await staff.post('/longitudinal-journey/saveAnswer', { stepKey: 'testedForKi67Question', answer: 'yes' });
  // Answering the question must take it off the list again.
  expect(await openSteps()).not.toContain('testedForKi67Question');
});
