/*
 * Checks the timeline through the backend's routes with a signed-in client: paging must reach
 * every event of a long history in order, and changes to the diagnosis date or disease must show
 * in the current diagnosis event. Each test starts its own backend, so edits made in one don't
 * carry over to the next.
 */
import { startDemoBackend, type DemoBackend } from '../server';
import { signIn } from '../testClient';
import type { TimelineEvent } from './timelineData';

let backend: DemoBackend;

beforeEach(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterEach(() => backend.stop());

test('a timeline is whole and in order, from now to both of its ends', async () => {
  const person = await signIn(backend, 'long@example.com');
  const page = async (query: string) => (await person.get(`/timeline?${query}`)).events as TimelineEvent[];
  let events = await page('direction=around');
  expect(events).toHaveLength(10);
  // Widens the list at both ends until a pass adds nothing. Both ids are read from the old list
  // before it is replaced. A page must leave out the event it starts from, or the list would grow
  // on every pass and the loop wouldn't end.
  for (let length = 0; length < events.length; ) {
    length = events.length;
    const older = await page(`direction=before&pageSize=200&eventId=${events[0]?.id}`);
    events = [...older, ...events, ...(await page(`direction=after&pageSize=200&eventId=${events.at(-1)?.id}`))];
  }
  expect(events).toHaveLength(1000);
  expect(new Set(events.map(({ id }) => id)).size).toBe(1000);
  // map makes a new array, so sorting it leaves events alone. Text order equals time order for ISO
  // dates.
  expect(events.map(({ date }) => date)).toEqual(events.map(({ date }) => date).sort());
});

test('what is said elsewhere stands on the timeline', async () => {
  const person = await signIn(backend, 'patient@example.com');
  const current = () => person.get('/timeline/current-diagnosis-event');
  const before = await current();
  await person.put('/users/set-diagnosis-date', { initialDiagnosisDate: '2024-05-01T00:00:00.000Z' });
  expect(await current()).toMatchObject({ id: before.id, date: '2024-05-01T00:00:00.000Z' });

  await person.put('/users/set-patient-disease', { disease: 'melanoma', resetPreviousDates: true });
  // The empty object accepts any second row, but the array must still have exactly two.
  expect(await current()).toMatchObject({
    date: null,
    outdated: false,
    diagnosisDetails: [{ briefSummary: 'Melanoma' }, {}],
  });
  // The earlier event keeps its id and date and turns outdated, so a new disease must not
  // overwrite it.
  expect(await person.get(`/timeline/${before.id}`)).toMatchObject({ outdated: true, date: '2024-05-01T00:00:00.000Z' });
});
