import type { Api, SignedInCall } from '../api';
import { number, read } from '../input';
import { journeyOf } from '../journeys/journey';
import { medicinesOf } from '../medications/sampleMedicines';
import { notFound } from '../refusal';

/** The questions of the samples belong to no section; their answers are kept like all others. */
const testedSteps = ['race', 'ethnicity', 'gender', 'sexAtBirth', 'phone', 'text', 'date'];

export const isTestedStep = (key: string) => testedSteps.some((name) => key === `${name}Question`);

const medicinesOutdatedAfterDays = 90;
const medicationSection = 'medicationDetails';

type IsAsked = (call: SignedInCall) => boolean;

const isWaiting: IsAsked = ({ profile }) => profile.patient_status === 'waiting-for-diagnosis';
const lastAnswer = ({ account }: SignedInCall, key: string) => journeyOf(account).answers.get(key);

/** By event: which question comes back, after how many days, and for whom. */
const reminders: Record<string, { stepKey: string; afterDays: number; isAsked: IsAsked }[]> = {
  'updated-patient-status': [
    { stepKey: 'patientStatusQuestion', afterDays: 90, isAsked: ({ profile }) => profile.patient_status !== 'in-remission' },
    { stepKey: 'biopsyQuestion', afterDays: 21, isAsked: (call) => isWaiting(call) && !lastAnswer(call, 'biopsyQuestion') },
  ],
  'updated-biopsy-results-received': [
    { stepKey: 'biopsyQuestion', afterDays: 7, isAsked: (call) => isWaiting(call) && Boolean(lastAnswer(call, 'biopsyQuestion')) },
  ],
  'updated-tested-for-ki67': [
    {
      stepKey: 'testedForKi67Question',
      afterDays: 28,
      isAsked: (call) => !isWaiting(call) && lastAnswer(call, 'testedForKi67Question') !== 'yes',
    },
  ],
  'updated-ki67-result': [
    {
      stepKey: 'ki67ResultQuestion',
      afterDays: 28,
      isAsked: (call) => !isWaiting(call) && !['low', 'high'].includes(String(lastAnswer(call, 'ki67ResultQuestion'))),
    },
  ],
  'updated-surgery-scheduled': [
    {
      stepKey: 'surgeryScheduledQuestion',
      afterDays: 14,
      isAsked: (call) => lastAnswer(call, 'surgeryScheduledQuestion') !== 'yes',
    },
  ],
};

/** For staff: the journey as it would be after weeks. */
export function journeyToolRoutes(api: Api): void {
  api.delete('/longitudinal-journey/deleteUserMedications', ({ account }) => {
    Object.assign(medicinesOf(account), { medicines: [], regimens: [], doses: [] });
    const journey = journeyOf(account);
    for (const key of ['medicines', 'takesMedicines', 'allergies']) {
      for (const kept of [journey.answers, journey.outdated, journey.visited]) kept.delete(key);
    }
    journey.finishedSections.delete(medicationSection);
  });

  api.put('/longitudinal-journey/setMedicationsOutdated', ({ account, body }) => {
    const { daysAgo } = read(body, { daysAgo: number });
    const { outdated, visited } = journeyOf(account);
    visited.delete('medicines');
    if (daysAgo > medicinesOutdatedAfterDays) outdated.add('medicines');
    else outdated.delete('medicines');
  });

  api.post('/longitudinal-journey/setActionableEventOutdated/:eventName/:days', (call) => {
    const { eventName = '', days } = call.params;
    const questions = Object.hasOwn(reminders, eventName) ? reminders[eventName] : undefined;
    if (!questions) throw notFound('event');
    const { outdated, visited } = journeyOf(call.account);
    for (const { stepKey, afterDays, isAsked } of questions) {
      if (Number(days) <= afterDays || !isAsked(call)) continue;
      outdated.add(stepKey);
      visited.delete(stepKey);
    }
  });
}
