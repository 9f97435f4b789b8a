import { openArticle, type AppAction } from '../actions';
import type { Account } from '../auth/accounts';
import { calendarDay } from '../dates';

interface BubbleBox {
  header: string;
  subheader: string;
  items: BubbleBoxItem[];
  itemsLoadErrorMessage?: string;
}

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

const rarityColors = { Common: '#B00020', Occasional: '#8A4B00', Rare: '#2E6B34' };

const screenings = (cancer: string) => openArticle(`survivorship-${cancer}-cancer-screening-and-surveillance`);

function followUp(title: string, frequency: string, days: [previous: number, next: number], notes: string, action?: AppAction): BubbleBoxItem {
  const [previousDate, nextDate] = days.map(calendarDay);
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

function effect(
  title: string,
  rarity: keyof typeof rarityColors,
  exposure: string,
  screeningRecommendations: string,
  { currentStatus, action }: { currentStatus?: string; action?: AppAction } = {},
): BubbleBoxItem {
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

const headings = {
  clinicalFollowUps: { header: 'Your clinical follow ups', subheader: 'As planned with your care team' },
  existingTreatmentComplications: { header: 'Existing treatment complications', subheader: 'What you have told us about' },
  potentialLateEffects: { header: 'Potential late effects', subheader: 'What your care team looks out for' },
};

const afterBreastCancer = (): CarePlan => ({
  cancer: 'breast',
  clinicalFollowUps: {
    ...headings.clinicalFollowUps,
    items: [
      followUp('Mammogram', 'Once a year', [-346, 19], 'Left side only. Please bring the pictures of last year.', screenings('breast')),
      followUp('Visit with your oncologist', 'Every 6 months', [-121, 61], ''),
      followUp('Bone density test', 'Every 2 years', [-402, 328], 'Keep taking vitamin D until then.'),
      followUp('Heart ultrasound', 'Once, five years after treatment', [-1020, 805], ''),
    ],
  },
  existingTreatmentComplications: {
    ...headings.existingTreatmentComplications,
    items: [
      effect('Tiredness', 'Common', 'Chemotherapy and radiation', 'Talk about it at each visit.', {
        currentStatus: 'Better than in spring. Worst in the afternoon.',
        action: openArticle('fatigue'),
      }),
      effect('Joint pain', 'Common', 'Hormone therapy', 'None, unless a joint swells.', {
        currentStatus: 'In both hands, mostly in the morning.',
        action: openArticle('muscle-joint-pain'),
      }),
    ],
  },
  potentialLateEffects: {
    ...headings.potentialLateEffects,
    items: [
      effect('Swelling of the arm (lymphedema)', 'Occasional', 'Removal of lymph nodes', 'Compare both arms once a month, and tell your team about any difference.'),
      effect('Weaker heart', 'Rare', 'Doxorubicin', 'An ultrasound of the heart five years after treatment.'),
      effect('Thinner bones', 'Common', 'Hormone therapy', 'A bone density test every two years.'),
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
    itemsLoadErrorMessage: 'This part of your plan can’t be shown at the moment. Please look again tomorrow.',
  },
  potentialLateEffects: {
    ...headings.potentialLateEffects,
    items: [
      effect('Trouble holding urine', 'Common', 'Surgery', 'Talk about it at each visit. Exercises help most people.'),
      effect('Bowel cancer', 'Rare', 'Radiation', ''),
    ],
  },
});

export const samplePlans: Record<string, () => CarePlan> = {
  'breast.survivor@example.com': afterBreastCancer,
  'prostate.survivor@example.com': afterProstateCancer,
  'staff@example.com': afterBreastCancer,
};

export const carePlanOf = ({ identity }: Account): CarePlan | undefined => samplePlans[identity.email]?.();
