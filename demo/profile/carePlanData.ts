/*
 * Builds sample care plans in the shape that the routes and the PDF share. `followUp` and `effect`
 * turn short arguments into items of one common type, and a function for each kind of cancer puts
 * the items under their headings. `carePlanOf` picks that function by the account’s email address
 * and calls it, so each call yields a new plan with dates counted from the current day.
 */
import { openArticle, type AppAction } from '../actions';
import type { Account } from '../auth/accounts';
import { calendarDay } from '../dates';

interface BubbleBox {
  header: string;
  subheader: string;
  items: BubbleBoxItem[];
  itemsLoadErrorMessage?: string;
}

/**
 * One shape for both kinds of item. The texts on top are ready to show, while `data` holds the
 * details, whose fields depend on `itemType`; the PDF prints its lines from `data`.
 */
interface BubbleBoxItem {
  title: string;
  caption: string;
  captionColor?: string;
  justifier: string;
  itemType: 'clinicalFollowUp' | 'effect';
  action?: AppAction;
  data: Record<string, unknown>;
}

export interface CarePlan {
  cancer: string;
  clinicalFollowUps: BubbleBox;
  existingTreatmentComplications: BubbleBox;
  potentialLateEffects: BubbleBox;
}

/**
 * The keys are also the type of `rarity` in `effect`, so a new rarity has to get its color here
 * first.
 */
const rarityColors = { Common: '#B00020', Occasional: '#8A4B00', Rare: '#2E6B34' };

const screenings = (cancer: string) => openArticle(`survivorship-${cancer}-cancer-screening-and-surveillance`);

/**
 * `days` counts from today, and a negative number lies in the past. The mammogram’s `[-346, 19]`
 * means that the last one was 346 days ago and the next is in 19 days.
 */
function followUp(title: string, frequency: string, days: [previous: number, next: number], notes: string, action?: AppAction): BubbleBoxItem {
  const [previousDate, nextDate] = days.map(calendarDay);
  // The comparison needs the plain number, since `nextDate` is already a calendar day. With 19
  // days left the caption is "Due soon"; with 61, or exactly 31, it stays empty.
  const inDays = days[1];
  return {
    title,
    caption: inDays < 31 ? 'Due soon' : '',
    captionColor: rarityColors.Occasional,
    justifier: frequency,
    itemType: 'clinicalFollowUp',
    action,
    data: { frequency, previousDate, nextDate, notes },
  };
}

/**
 * Whether an effect exists already follows from `currentStatus` alone. Fatigue comes with a status
 * and gets `existing: true`; bone loss has none and gets `false`. Even an empty status would count
 * as existing, as the test is against `undefined`.
 */
function effect(
  title: string,
  rarity: keyof typeof rarityColors,
  exposure: string,
  screeningRecommendations: string,
  { currentStatus, action }: { currentStatus?: string; action?: AppAction } = {},
): BubbleBoxItem {
  // The exposure is put in lower case only for the sentence: "Hormone therapy" gives "Because of
  // hormone therapy", while `data.exposure` keeps its capital.
  return {
    title,
    caption: rarity,
    captionColor: rarityColors[rarity],
    justifier: `Because of ${exposure.toLowerCase()}`,
    itemType: 'effect',
    action,
    data: { existing: currentStatus !== undefined, rarity, exposure, screeningRecommendations, currentStatus },
  };
}

/**
 * The keys are those of the parts in `CarePlan`. Each plan spreads the matching entry and adds its
 * own items.
 */
const headings = {
  clinicalFollowUps: { header: 'Your clinical follow-ups', subheader: 'As planned with your care team' },
  existingTreatmentComplications: { header: 'Existing treatment complications', subheader: 'What you’ve told us about' },
  potentialLateEffects: { header: 'Potential late effects', subheader: 'What your care team watches for' },
};

/**
 * A function and not a constant, so that the dates are worked out when the plan is asked for.
 * Otherwise they would age while the server keeps running.
 */
const afterBreastCancer = (): CarePlan => ({
  cancer: 'breast',
  clinicalFollowUps: {
    ...headings.clinicalFollowUps,
    items: [
      followUp('Mammogram', 'Once a year', [-346, 19], 'Left side only. Please bring last year’s images.', screenings('breast')),
      followUp('Visit with your oncologist', 'Every 6 months', [-121, 61], ''),
      followUp('Bone density test', 'Every 2 years', [-402, 328], 'Keep taking vitamin D until then.'),
      followUp('Heart ultrasound', 'Once, five years after treatment', [-1020, 805], ''),
    ],
  },
  existingTreatmentComplications: {
    ...headings.existingTreatmentComplications,
    items: [
      effect('Fatigue', 'Common', 'Chemotherapy and radiation', 'Bring it up at every visit.', {
        currentStatus: 'Better than half a year ago. Worst in the afternoon.',
        action: openArticle('fatigue'),
      }),
      effect('Joint pain', 'Common', 'Hormone therapy', 'None, unless a joint swells.', {
        currentStatus: 'Both hands, mostly in the morning.',
        action: openArticle('muscle-joint-pain'),
      }),
    ],
  },
  potentialLateEffects: {
    ...headings.potentialLateEffects,
    items: [
      effect('Swelling of the arm (lymphedema)', 'Occasional', 'Removal of lymph nodes', 'Compare your arms once a month, and tell your care team if you notice a difference.'),
      effect('Heart problems', 'Rare', 'Doxorubicin', 'A heart ultrasound five years after treatment.'),
      effect('Bone loss', 'Common', 'Hormone therapy', 'A bone density test every two years.'),
    ],
  },
});

/** With the gaps that a plan may have. */
const afterProstateCancer = (): CarePlan => ({
  cancer: 'prostate',
  clinicalFollowUps: { ...headings.clinicalFollowUps, items: [] },
  existingTreatmentComplications: {
    ...headings.existingTreatmentComplications,
    items: [],
    itemsLoadErrorMessage: 'We can’t show this part of your plan right now. Please check back tomorrow.',
  },
  potentialLateEffects: {
    ...headings.potentialLateEffects,
    items: [
      effect('Urine leaks', 'Common', 'Surgery', 'Bring it up at every visit. Exercises help most people.'),
      effect('Colorectal cancer', 'Rare', 'Radiation', ''),
    ],
  },
});

/**
 * The values are functions that haven’t been called yet. Two addresses can share one and still get
 * separate plans.
 */
export const samplePlans: Record<string, () => CarePlan> = {
  'breast.survivor@example.com': afterBreastCancer,
  'prostate.survivor@example.com': afterProstateCancer,
  'staff@example.com': afterBreastCancer,
};

/**
 * An address without an entry gives `undefined`, because `?.()` skips the call. Callers have to
 * handle that, as `planFor` does.
 */
export const carePlanOf = ({ identity }: Account): CarePlan | undefined => samplePlans[identity.email]?.();
