import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';
import { treatmentOption } from './treatmentsData';

const texts: [title: string, content: string][] = [
  ['Second round', 'Slept most of the afternoon. Soup sounded good. Everything else can wait.'],
  ['Questions for Dr. Okoye', 'Are tingling fingers normal?\nCan I take something to help me sleep?'],
  ['What helped', 'Ginger tea, an open window, and my sister on the phone.'],
];

/** How many notes on their medicines people have written, and on how many days. */
const diaries: Record<string, { count: number; days: number }> = {
  'patient@example.com': { count: 3, days: 2 },
  'long@example.com': { count: 1000, days: 400 },
};

export function treatmentNotes({ identity }: Account) {
  const { count, days } = diaries[identity.email] ?? { count: 0, days: 1 };
  const treatment = treatmentOption(4);
  return Array.from({ length: count }, (_, index) => {
    const [title, content] = texts[index % texts.length] ?? ['', ''];
    return {
      id: 10_000 + index,
      type: 'TREATMENTS',
      title,
      content,
      note_date: daysFromToday(-1 - Math.floor((index * days) / count)),
      resource_id: treatment.id,
      resource_title: treatment.display_name,
    };
  });
}
