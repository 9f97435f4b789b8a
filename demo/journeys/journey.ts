import { navigatePush } from '../actions';
import type { Api } from '../api';
import { perAccount, type Account } from '../auth/accounts';
import { anything, idFrom, optional, read, record, text } from '../input';
import { notFound } from '../refusal';
import {
  journeySections,
  leaveJourney,
  oldAnswers,
  type JourneySection,
  type JourneyStep,
  type LandingPage,
} from './journeyData';

interface Journey {
  answers: Map<string, unknown>;
  /** Answers that have to be confirmed or given again. */
  outdated: Set<string>;
  /** Seen since the journey was last entered: what was left out is offered again next time. */
  visited: Set<string>;
  finishedSections: Set<string>;
}

const outdatedAfterMilliseconds = 90 * 86_400_000;

/** Leads a person through completing their profile, and says at every step what comes next. */
export function journeyRoutes(api: Api): void {
  const journeyOf = perAccount<Journey>(({ joinedAt }) => {
    const answers = new Map(joinedAt.getTime() < Date.now() - outdatedAfterMilliseconds ? oldAnswers : []);
    return { answers, outdated: new Set(answers.keys()), visited: new Set(), finishedSections: new Set() };
  });
  const medicines = perAccount<Map<number, Record<string, unknown>>>(() => new Map());

  const stateOf = (account: Account, origin: string, current?: string) => ({
    result: { value: journeyState(account, journeyOf(account), origin, current) },
  });

  api.get('/longitudinal-journey/state', ({ account, origin, query }) =>
    stateOf(account, origin, query.summaryPageSectionKey),
  );

  api.post('/longitudinal-journey/restart', ({ account, origin, body }) => {
    const { summaryPageSectionKey } = read(body, { summaryPageSectionKey: optional(text) });
    journeyOf(account).visited.clear();
    return stateOf(account, origin, summaryPageSectionKey);
  });

  api.post('/longitudinal-journey/visitStep', ({ account, origin, body }) => {
    journeyOf(account).visited.add(read(body, { stepKey: text }).stepKey);
    return stateOf(account, origin);
  });

  api.post('/longitudinal-journey/visitSection', ({ account, origin, body }) => {
    const { stepKey, sectionKey } = read(body, { stepKey: text, sectionKey: text });
    journeyOf(account).visited.add(stepKey);
    journeyOf(account).finishedSections.add(sectionKey);
    return stateOf(account, origin);
  });

  api.post('/longitudinal-journey/saveAnswer', ({ account, profile, origin, body }) => {
    const { stepKey, answer } = read(body, { stepKey: text, answer: optional(anything) });
    if (!journeySections.some(({ steps }) => steps.some(({ key }) => key === stepKey))) throw notFound('step');
    const journey = journeyOf(account);
    journey.visited.add(stepKey);
    journey.outdated.delete(stepKey);
    // An empty text is how the app says that there is no answer.
    if (answer === undefined || answer === '') journey.answers.delete(stepKey);
    else journey.answers.set(stepKey, answer);
    if (stepKey === 'patientStatusQuestion' && text(answer)) profile.patient_status = answer;
    if (stepKey === 'initialDiagnosisDate' && text(answer)) profile.initialDiagnosisDate = answer;
    return stateOf(account, origin);
  });

  api.get('/longitudinal-journey/personalInfo', ({ account }) => [
    { title: 'About you', items: ['firstName', 'lastName', 'birthDate', 'email'].map((type) => ({ type })) },
    ...journeySections.slice(0, 1).map(({ name, key, steps }) => ({
      title: name,
      items: steps.map((step) => ({
        type: 'pressableInput',
        label: step.name,
        stepKey: step.key,
        onPressAction: step.open(journeyOf(account).answers.get(step.key), key),
      })),
    })),
  ]);

  api.get('/longitudinal-journey/clinicalDetails', ({ account }) => ({
    navItemsTitle: 'Still open',
    navItemsSubtitle: 'Every answer helps us choose what to show you.',
    navItems: journeySections
      .filter(({ key }) => key === 'clinicalDetails')
      .flatMap(({ key, iconKey, steps }) =>
        steps.map((step) => ({
          key: step.key,
          text: step.name,
          subtext: '',
          leftIconKey: iconKey,
          status: isAnswered(step, account, journeyOf(account)) ? 'complete' : 'incomplete',
          action: step.open(journeyOf(account).answers.get(step.key), key),
        })),
      ),
    dqSummaryTitle: 'Your diagnosis',
    dqSummarySubtitle: 'As you described it.',
    dqQuestionnaireName: 'diagnosis',
  }));

  for (const kind of ['userMedication', 'userTreatment']) {
    const path = `/longitudinal-journey/${kind}`;
    const save = (account: Account, id: number, body: unknown, origin: string) => {
      const sent = record(body) && record(body[kind]) ? body[kind] : read({ body }, { body: record }).body;
      medicines(account).set(id, { ...sent, id });
      return { [kind]: medicines(account).get(id), newState: stateOf(account, origin) };
    };
    api.post(path, ({ account, body, origin }) => save(account, medicines(account).size + 1, body, origin));
    api.put(`${path}/:id`, ({ account, params, body, origin }) => save(account, idFrom(params.id), body, origin));
  }
}

function journeyState(account: Account, journey: Journey, origin: string, current?: string) {
  const sequence = journeySections.map((section) => sectionState(section, account, journey, origin));
  const answered = journeySections.flatMap(({ steps }) => steps.map((step) => isAnswered(step, account, journey)));
  const firstOpen = sequence.find(({ steps }) => steps.length > 0) ?? sequence[0];
  return {
    progress: share(answered),
    currentSectionKey: sequence.some(({ key }) => key === current) ? current : firstOpen?.key,
    sequence,
  };
}

function sectionState(section: JourneySection, account: Account, journey: Journey, origin: string) {
  const { key, name, iconKey, completionTextInsert, outdatedTextInsert } = section;
  const openStep = (step: JourneyStep) => step.open(journey.answers.get(step.key), key);
  const open = section.steps.filter((step) => !isAnswered(step, account, journey) && !journey.visited.has(step.key));
  const steps = [
    ...introduction(section, open.length > 0, journey, origin),
    ...open.map((step) => ({ key: step.key, name: step.name, action: openStep(step) })),
    ...farewell(section, account, journey, origin),
  ];
  return {
    key,
    name,
    iconKey,
    progress: share(section.steps.map((step) => isAnswered(step, account, journey))),
    outdated: section.steps.some((step) => journey.outdated.has(step.key)),
    outdatedTextInsert,
    completionTextInsert,
    navToModuleAction: steps[0]?.action ?? (section.steps[0] && openStep(section.steps[0])),
    steps,
  };
}

function introduction({ key, introduction: page }: JourneySection, hasQuestions: boolean, journey: Journey, origin: string) {
  const stepKey = `${key}Introduction`;
  if (!page || !hasQuestions || journey.visited.has(stepKey)) return [];
  return [landingPage(stepKey, key, page, origin, { enableBackButton: true })];
}

function farewell({ key, farewell: page, steps }: JourneySection, account: Account, journey: Journey, origin: string) {
  const isDone = steps.every((step) => isAnswered(step, account, journey));
  if (!page || !isDone || journey.finishedSections.has(key)) return [];
  const celebration = { sectionCompletion: true, progressBarCompletion: 1, showConfetti: true };
  return [landingPage(`${key}Farewell`, key, page, origin, celebration)];
}

function landingPage(stepKey: string, sectionKey: string, { picture, ...texts }: LandingPage, origin: string, more: object) {
  const headerImage = { uri: `${origin}/media/${picture}` };
  const wayOut = { enableCloseButton: true, closeButtonAction: leaveJourney };
  const params = { stepKey, sectionKey, ...texts, headerImage, ...wayOut, ...more };
  return { key: stepKey, action: navigatePush('LongitudinalJourneyLandingPage', params) };
}

function isAnswered(step: JourneyStep, account: Account, journey: Journey): boolean {
  if (step.storedElsewhere) return Boolean(step.storedElsewhere(account));
  return journey.answers.has(step.key) && !journey.outdated.has(step.key);
}

/** In percent. */
function share(answered: boolean[]): number {
  return Math.round((100 * answered.filter(Boolean).length) / answered.length);
}
