import type { Profile } from '../auth/accounts';

interface Symptom {
  /** "Custom" lets people name one of their own. */
  id: number | 'Custom';
  label: string;
  /** The article that eases it. */
  symptom_key?: string;
}

interface Section {
  header?: string;
  symptoms: Symptom[];
}

const general: Section = {
  header: 'General',
  symptoms: [
    { id: 1, label: 'Fatigue', symptom_key: 'fatigue' },
    { id: 2, label: 'Trouble sleeping', symptom_key: 'sleep' },
    { id: 3, label: 'Hot flashes', symptom_key: 'hot-flashes' },
    { id: 4, label: 'Fever or chills', symptom_key: '' },
  ],
};

const stomach: Section = {
  header: 'Stomach and appetite',
  symptoms: [
    { id: 10, label: 'Nausea', symptom_key: 'nausea' },
    { id: 11, label: 'Loss of appetite', symptom_key: 'eating-when-nothing-tastes-right' },
    { id: 12, label: 'Mouth sores', symptom_key: '' },
  ],
};

const pain: Section = {
  header: 'Pain',
  symptoms: [
    { id: 20, label: 'Muscle or joint pain', symptom_key: 'muscle-joint-pain' },
    { id: 21, label: 'Headache' },
    { id: 22, label: 'Tingling or numbness in hands or feet', symptom_key: '' },
  ],
};

const mind: Section = {
  header: 'Feelings',
  symptoms: [
    { id: 30, label: 'Anxiety', symptom_key: 'anxiety' },
    { id: 31, label: 'Low mood', symptom_key: 'depression' },
  ],
};

const intimacy: Section = {
  header: 'Intimacy',
  symptoms: [{ id: 40, label: 'Vaginal dryness', symptom_key: 'vaginal-dryness' }],
};

const custom: Section = { symptoms: [{ id: 'Custom', label: 'Other...', symptom_key: '' }] };

export function catalogueFor({ disease }: Profile): Section[] {
  return [general, stomach, pain, mind, ...(disease === 'breast_cancer' ? [intimacy] : []), custom];
}

const labels = new Map(
  [general, stomach, pain, mind, intimacy].flatMap(({ symptoms }) => symptoms).map(({ id, label }) => [id, label] as const),
);

export const symptomLabel = (id: number): string => labels.get(id) ?? '';
