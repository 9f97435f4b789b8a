import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';

const texts: [title: string, content: string][] = [
  ['A better morning', 'Slept through until six. Had breakfast on the balcony, in my thick coat.'],
  ['Waiting room thoughts', 'An hour late again. The woman beside me knits a sock at every visit; today she turned the heel.'],
  ['Small victories', 'Up the hill to the bakery without a rest.\nCame home with three kinds of rolls.'],
  ['Not my day', 'Tired from the moment I woke. Let the phone ring, and nobody minded.'],
  ['Letters', 'Wrote to Aunt May at last. It was easier on paper than on the phone.'],
];

/** How many journal entries people have written, one every few days. */
const entryCounts: Record<string, number> = {
  'patient@example.com': 4,
  'staff@example.com': 2,
  'breast.survivor@example.com': 6,
  'long@example.com': 1000,
};

export function journalNotes({ identity }: Account) {
  return Array.from({ length: entryCounts[identity.email] ?? 0 }, (_, index) => {
    const [title, content] = texts[index % texts.length] ?? ['', ''];
    const note_date = daysFromToday(-1 - 2 * index);
    return { id: 20_000 + index, type: 'ACCOUNT', title, content, note_date, resource_id: null, resource_title: null };
  });
}
