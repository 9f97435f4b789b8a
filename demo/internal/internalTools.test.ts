import { signIn } from '../testClient';
import { startDemoBackend, type DemoBackend } from '../server';

let backend: DemoBackend;
beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

interface Card {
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
  expect(await titlesOnHome(staff)).not.toEqual(expect.arrayContaining(cardTitles));

  await staff.send('DELETE', '/campaigns/resetCampaign/her2LowCampaign');
  expect(await titlesOnHome(staff)).toEqual(expect.arrayContaining(cardTitles));
  expect((await staff.post('/campaigns/triggerPostCampaignSurvey/her2LowCampaign/8', {})).previousDate).toBeUndefined();

  await answer('statusCard', 'No');
  await answer('pre-campaign', 'I know little');
  expect(await titlesOnHome(staff)).not.toEqual(expect.arrayContaining([cardTitles[0]]));
  await staff.post('/campaigns/triggerCycleForStatusCard/her2LowCampaign/6', {});
  await staff.post('/campaigns/triggerPostCampaignSurvey/her2LowCampaign/8', {});
  expect(await titlesOnHome(staff)).toEqual(expect.arrayContaining([cardTitles[0], 'What do you know about it today?']));
});
