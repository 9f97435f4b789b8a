import { startDemoBackend, type DemoBackend } from '../server';
import { signIn } from '../testClient';

type Person = Awaited<ReturnType<typeof signIn>>;

let backend: DemoBackend;
let person: Person;

beforeEach(async () => {
  backend = await startDemoBackend({ quiet: true });
  person = await signIn(backend, 'new@example.com');
});
afterEach(() => backend.stop());

const diagnosis = '/questionnaire-answers-v2/diagnosis';
const answers = {
  welcome: 'seen',
  confirmed: 'yes',
  diagnosed: '2026-03-10T12:00:00.000Z',
  stage: '4',
  spread: ['bones', 'liver'],
  tests: ['none'],
  treatments: ['surgery'],
  appointment: 'none',
  symptoms: ['tired'],
  support: 'other',
  center: 'City hospital',
  wish: '',
};

async function save(questionKey: string, answer: unknown, more = {}) {
  return (await person.post(`${diagnosis}/saveAnswer`, { questionKey, answer, ...more })).data;
}

async function answerAll() {
  for (const [key, answer] of Object.entries(answers)) await save(key, answer, { customTextAnswers: { other: 'My neighbor' } });
}

test('leads through a questionnaire, its branch and its review to the follow-up', async () => {
  expect(await save('stage', '4')).toMatchObject({ action: { type: 'question', payload: { key: 'welcome' } } });
  expect(await person.post(`${diagnosis}/saveAnswer`, { questionKey: 'stage', answer: 'ten' })).toHaveProperty('message');
  await answerAll();
  expect(await person.get(`${diagnosis}/state`)).toMatchObject({ data: { action: { type: 'review' } } });
  expect(await person.get(`${diagnosis}/summary`)).toMatchObject({
    data: {
      summary: expect.arrayContaining([
        { questionKey: 'spread', summary: 'Spread to: Bones, Liver' },
        { questionKey: 'diagnosed', summary: 'Diagnosed: March 2026' },
        { questionKey: 'support', summary: 'By your side: Someone else (My neighbor)' },
      ]),
    },
  });

  expect(await save('stage', '2')).toMatchObject({ action: { type: 'review' } });
  expect(JSON.stringify(await person.get(`${diagnosis}/summary`))).not.toContain('Bones');
  expect(await person.post(`${diagnosis}/finalize`)).toMatchObject({ data: { action: { appAction: { type: 'navigate' } } } });
  expect(await person.get('/app-actions')).toMatchObject({ data: { statusFlags: { finishedDiagnosticQuestionnaire: true } } });
});

test('a deletion gives up the open edit first, then the submitted answers', async () => {
  await answerAll();
  await person.post(`${diagnosis}/finalize`);
  await save('center', 'Another hospital');
  const statusAfter = async () => {
    await person.delete(diagnosis);
    return (await person.get(`${diagnosis}/state`)).data;
  };
  expect(await statusAfter()).toMatchObject({ questionnaireStatus: 'completed' });
  expect(await statusAfter()).toMatchObject({ questionnaireStatus: 'unstarted' });
});

test('keeps in mind that a questionnaire belongs to the first steps', async () => {
  await person.get(`${diagnosis}/state?isOnboarding=true`);
  await answerAll();
  await save('center', 'Another hospital');
  expect(await person.post(`${diagnosis}/finalize`)).toMatchObject({
    data: { action: { appAction: { payload: { routeName: 'InterestedInFeatures', params: { isOnboarding: true } } } } },
  });
});

test('the journey takes every kind of answer, remembers it, and offers again what was left out', async () => {
  person = await signIn(backend, 'long@example.com');
  const stateOf = (body: Record<string, unknown>) => (body as { result: { value: JourneyState } }).result.value;
  const journey = async (path: string, body = {}) => stateOf(await person.post(`/longitudinal-journey/${path}`, body));
  const keysOf = ({ sequence }: JourneyState) => sequence[0]?.steps.map(({ key }) => key);

  const start = await journey('restart');
  expect(keysOf(start)).toEqual([
    'personalInfoIntroduction',
    'preferredName',
    'phoneNumber',
    'contactWay',
    'enjoys',
    'reminderTime',
    'addressQuestion',
  ]);
  expect(start.sequence.filter(({ outdated }) => outdated).map(({ key }) => key)).toEqual(['medicationDetails']);

  await journey('visitStep', { stepKey: 'personalInfoIntroduction' });
  await journey('saveAnswer', { stepKey: 'preferredName' });
  await journey('saveAnswer', { stepKey: 'phoneNumber', answer: '+15035550123' });
  await journey('saveAnswer', { stepKey: 'contactWay', answer: 'push' });
  await journey('saveAnswer', { stepKey: 'enjoys', answer: ['music'] });
  await journey('saveAnswer', { stepKey: 'reminderTime', answer: '20:30:00' });
  const address = { street1: '12 Maple Street', city: 'Portland', state: 'OR', zip: '97205', country: 'USA' };
  const later = await journey('saveAnswer', { stepKey: 'addressQuestion', answer: address });
  expect(keysOf(later)).toEqual([]);
  expect(later.progress).toBeGreaterThan(start.progress);
  expect(keysOf(await journey('restart'))).toEqual(['personalInfoIntroduction', 'preferredName']);

  const done = await journey('saveAnswer', { stepKey: 'preferredName', answer: 'Gracie' });
  expect(keysOf(done)).toEqual(['personalInfoFarewell']);
  const finished = await journey('visitSection', { stepKey: 'personalInfoFarewell', sectionKey: 'personalInfo' });
  expect(keysOf(finished)).toEqual([]);
  expect(JSON.stringify(await person.get('/longitudinal-journey/personalInfo'))).toContain('"currentAnswer":["music"]');
});

test('whoever has answered everything is led to their answers', async () => {
  person = await signIn(backend, 'patient@example.com');
  const { result } = (await person.get('/longitudinal-journey/state')) as { result: { value: JourneyState } };
  const routes = result.value.sequence.map(({ navToModuleAction }) => navToModuleAction.payload.routeName);
  expect(routes).toEqual(['PersonalInfoSummary', 'ClinicalDetailsSummary', 'MedicationDetailsSummary']);
  expect(await person.get('/onboarding/content')).toMatchObject({ showDiagnosticQuestionnaire: false });
});

interface JourneyState {
  progress: number;
  sequence: {
    key: string;
    outdated: boolean;
    steps: { key: string }[];
    navToModuleAction: { payload: { routeName: string } };
  }[];
}
