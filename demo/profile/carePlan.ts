/*
 * Serves the care plan of the person who is signed in, two parts of it as data and the whole as a
 * PDF. Each handler gets the plan through `planFor`, which throws when there is none, so none of
 * them has to check.
 */
import type { Api, SignedInCall } from '../api';
import { notFound } from '../refusal';
import { carePlanDocument } from './carePlanDocument';
import { carePlanOf, type CarePlan } from './carePlanData';

/** What comes after the treatment, for those who have a plan for it. */
export function carePlanRoutes(api: Api): void {
  api.get('/survivorship-care-plan/followUpCare', (call) => {
    const { clinicalFollowUps } = planFor(call);
    return { clinicalFollowUps };
  });

  api.get('/survivorship-care-plan/longTermAndLateEffects', (call) => {
    const { existingTreatmentComplications, potentialLateEffects } = planFor(call);
    return { existingTreatmentComplications, potentialLateEffects };
  });

  // The PDF comes back as text, a data URL in base64. `filter(Boolean)` keeps a missing first or
  // last name from leaving a stray space.
  api.get('/survivorship-care-plan/pdfMobile', async (call) => {
    const name = [call.profile.first_name, call.profile.last_name].filter(Boolean).join(' ');
    const document = await carePlanDocument(name, planFor(call));
    return `data:application/pdf;base64,${document.toString('base64')}`;
  });
}

function planFor({ account }: SignedInCall): CarePlan {
  const plan = carePlanOf(account);
  if (!plan) throw notFound('care plan');
  return plan;
}
