import { navigatePush } from '../actions';
import type { Api } from '../api';
import { perAccount, type Account } from '../auth/accounts';
import { anything, idFrom, optional, read, record, text } from '../input';
import { isTestedStep } from '../internal/journeyTools';
import { addRegimen, addScheduledMedicine, changeRegimen, changeScheduledMedicine } from '../medications/medications';
import { medicinesOf } from '../medications/sampleMedicines';
import { notFound } from '../refusal';
import {
  completeAnswers,
  journeySections,
  leaveJourney,
  oldAnswers,
  type JourneySection,
  type JourneyStep,
  type LandingPage,
} from './journeyData';

export interface Journey {
  answers: Map<string, unknown>;
  /** Answers that have to be confirmed or given again. */
  outdated: Set<string>;
  /** Seen since the journey was last entered: what was left out is offered again next time. */
  visited: Set<string>;
  finishedSections: Set<string>;
}

const outdatedAfterMilliseconds = 90 * 86_400_000;

export const journeyOf = perAccount<Journey>(({ identity, joinedAt }) => {
  if (identity.email === 'patient@example.com') {
    return { answers: completeAnswers(), outdated: new Set(), visited: new Set(), finishedSections: new Set(['personalInfo']) };
  }
  const answers = new Map(joinedAt.getTime() < Date.now() - outdatedAfterMilliseconds ? oldAnswers : []);
  return { answers, outdated: new Set(answers.keys()), visited: new Set(), finishedSections: new Set() };
});

/** Leads a person through completing their profile, and says at every step what comes next. */
export function journeyRoutes(api: Api): void {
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
    const isKnown = journeySections.some(({ steps }) => steps.some(({ key }) => key === stepKey)) || isTestedStep(stepKey);
    if (!isKnown) throw notFound('step');
    const journey = journeyOf(account);
    journey.visited.add(stepKey);
    journey.outdated.delete(stepKey);
    // An empty text is how the app says that there is no answer.
    if (answer === undefined || answer === '') journey.answers.delete(stepKey);
    else journey.answers.set(stepKey, answer);
    if (stepKey === 'patientStatusQuestion' && text(answer)) profile.patient_status = answer;
    if (stepKey === 'initialDiagnosisDate' && text(answer)) profile.initialDiagnosisDate = answer;
    if (stepKey === 'addressQuestion' && record(answer)) Object.assign(profile, postalAddress(answer));
    return stateOf(account, origin);
  });

  api.get('/longitudinal-journey/personalInfo', ({ account }) => [
    { title: 'About you', items: ['firstName', 'lastName', 'birthDate', 'email'].map((type) => ({ type })) },
    ...journeySections.slice(0, 1).map(({ name, key, steps }) => ({
      title: name,
      items: steps.filter(({ fieldIcon }) => fieldIcon).map((step) => ({
        type: 'pressableInput',
        label: step.name,
        stepKey: step.key,
        leftIconKey: step.fieldIcon,
        onPressAction: step.open(journeyOf(account).answers.get(step.key), key),
      })),
    })),
  ]);

  api.get('/longitudinal-journey/clinicalDetails', ({ account }) => ({
    navItemsTitle: 'Still to answer',
    navItemsSubtitle: 'Every answer helps us show you what fits.',
    navItems: sectionsFor(journeyOf(account))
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
    dqSummarySubtitle: 'Here’s what you told us.',
    dqQuestionnaireName: 'diagnosis',
  }));

  const medicinePath = '/longitudinal-journey/userMedication';
  api.post(medicinePath, ({ account, body, origin }) => {
    const userMedication = addScheduledMedicine(medicinesOf(account), body);
    journeyOf(account).outdated.delete('medicines');
    return { userMedication, newState: stateOf(account, origin) };
  });
  api.put(`${medicinePath}/:id`, ({ account, params, body, origin }) => {
    const userMedication = changeScheduledMedicine(medicinesOf(account), idFrom(params.id), body);
    journeyOf(account).outdated.delete('medicines');
    return { userMedication, newState: stateOf(account, origin) };
  });

  const regimenPath = '/longitudinal-journey/userTreatment';
  api.post(regimenPath, ({ account, body, origin }) => {
    const userTreatment = addRegimen(medicinesOf(account), body);
    journeyOf(account).outdated.delete('medicines');
    return { userTreatment, newState: stateOf(account, origin) };
  });
  api.put(`${regimenPath}/:id`, ({ account, params, body, origin }) => {
    const userTreatment = changeRegimen(medicinesOf(account), idFrom(params.id), body);
    journeyOf(account).outdated.delete('medicines');
    return { userTreatment, newState: stateOf(account, origin) };
  });
}

/** Some questions follow up on earlier answers, and are there only while it is time for them. */
function sectionsFor({ outdated }: Journey): JourneySection[] {
  return journeySections.map((section) => ({
    ...section,
    steps: section.steps.filter(({ key, isFollowUp }) => !isFollowUp || outdated.has(key)),
  }));
}

function journeyState(account: Account, journey: Journey, origin: string, current?: string) {
  const sections = sectionsFor(journey);
  const sequence = sections.map((section) => sectionState(section, account, journey, origin, section.key === current));
  const answered = sections.flatMap(({ steps }) => steps.map((step) => isAnswered(step, account, journey)));
  const firstOpen = sequence.find(({ steps }) => steps.length > 0) ?? sequence[0];
  return {
    progress: share(answered),
    currentSectionKey: sequence.some(({ key }) => key === current) ? current : firstOpen?.key,
    sequence,
  };
}

function sectionState(section: JourneySection, account: Account, journey: Journey, origin: string, isOwnPage: boolean) {
  const { key, name, iconKey, completionTextInsert, outdatedTextInsert } = section;
  const openStep = (step: JourneyStep) => step.open(journey.answers.get(step.key), key);
  const open = section.steps.filter((step) => !isAnswered(step, account, journey) && !journey.visited.has(step.key));
  const steps = [
    ...introduction(section, open.length > 0, journey, origin),
    ...open.map((step) => ({ key: step.key, name: step.name, action: openStep(step) })),
    ...farewell(section, account, journey, origin),
    ...(isOwnPage ? section.steps.filter((step) => step.isRepeatable && !open.includes(step)) : []).map((step) => ({
      key: step.key,
      action: openStep(step),
    })),
  ];
  return {
    key,
    name,
    iconKey,
    progress: share(section.steps.map((step) => isAnswered(step, account, journey))),
    outdated: section.steps.some((step) => journey.outdated.has(step.key)),
    outdatedTextInsert,
    completionTextInsert,
    navToModuleAction: steps[0]?.action ?? section.summary ?? (section.steps[0] && openStep(section.steps[0])),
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
  const answer = step.storedElsewhere ? step.storedElsewhere(account) : journey.answers.has(step.key);
  return Boolean(answer) && !journey.outdated.has(step.key);
}

function postalAddress(answer: Record<string, unknown>) {
  return read(answer, { street1: text, street2: optional(text), city: text, state: text, zip: text, country: optional(text) });
}

/** In percent. */
function share(answered: boolean[]): number {
  return Math.round((100 * answered.filter(Boolean).length) / answered.length);
}
