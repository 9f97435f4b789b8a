/*
 * Makes up journal entries for an account from a few sample texts. How many there are depends on
 * the email address, and an address that isn’t listed gets an empty list.
 */
import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';

const texts: [title: string, content: string][] = [
  ['A better morning', 'Slept until six! Had breakfast on the porch in my big coat.'],
  ['Waiting room thoughts', 'An hour behind again. The woman next to me is always knitting socks. Today she finished the pair.'],
  ['Small victories', 'Made it up the hill to the bakery without stopping.\nCame home with three kinds of muffins.'],
  ['Not my day', 'Tired from the minute I woke up. Let the phone ring, and nobody minded.'],
  ['Letters', 'Finally wrote to Aunt May. It was easier on paper than over the phone.'],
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
    // The texts repeat after the fifth, so entry 5 has the text of entry 0 again.
    const [title, content] = texts[index % texts.length] ?? ['', ''];
    // Newest first, two days apart: entry 0 is from yesterday, entry 1 from three days ago, and
    // entry 999 from 1999 days ago.
    const note_date = daysFromToday(-1 - 2 * index);
    return { id: 20_000 + index, type: 'ACCOUNT', title, content, note_date, resource_id: null, resource_title: null };
  });
}
