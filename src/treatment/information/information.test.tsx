import { screen, waitFor } from '@testing-library/react-native';

import type { Note } from '#/content/notes/notes';
import { backend, openRoutes, openScreen, press, signIn } from '#/app/testScreens';

import { Treatment } from './Treatment';
import {
  getNextSection,
  getTreatmentContentKey,
  labelForTreatmentType,
  sortTreatmentDetailsForType,
} from './treatmentContent';
import { TreatmentDetails } from './TreatmentDetails';
import { groupNotesByDate } from './TreatmentMyNotes';
import { TreatmentSection } from './TreatmentSection';

const texts = () => screen.getAllByRole('button').map(({ props }) => props.testID);

describe('a treatment', () => {
  beforeEach(() => signIn());

  test.each([
    [3, 'Tamoxifen', ['TreatmentDetailsButton', 'TreatmentSectionLink-questions-to-ask', 'TreatmentMyNotesButton']],
    [
      1,
      'How the surgery works',
      ['TreatmentSectionLink-questions-to-ask', 'TreatmentMyNotesButton', 'TreatmentCard', 'TreatmentCard'],
    ],
    [
      4,
      'First part',
      [
        'TreatmentScheduleLink',
        'TreatmentSectionLink-questions-to-ask',
        'TreatmentMyNotesButton',
        ...Array(3).fill('TreatmentCard'),
      ],
    ],
  ])('%i offers what there is to read about it', async (id, shown, buttons) => {
    openScreen({ Treatment }, { item: { id } });
    await screen.findByText(shown);
    expect(texts()).toEqual(['BackButton', ...buttons]);
  });

  test('can be left and tried again when it can’t be loaded; what the path lacks is shown as it is known', async () => {
    backend.switches.fail({ path: '/treatment-path', status: 403, times: 9 });
    openScreen({ Treatment }, { item: { id: 99, display_name: 'Something new', description: 'Ask about it.' } });
    await screen.findByText('Sorry, there was an error');
    expect(texts()).toContain('BackButton');
    backend.switches.reset();
    await press('Try Again');
    await screen.findByText('Something new');
    expect(screen.getByText('Ask about it.')).toBeOnTheScreen();
  });
});

const block = (data: string) => ({ type: 'content', data });
const drug = (details: object) => ({ id: 1, type: 'drug', query: 'tamoxifen', details });

test('sections follow one another, the empty ones left out; back leads out of them all', async () => {
  const item = drug({
    warning: block('Careful'),
    how_do_i_store_and_or_throw_out_this_drug: block('Dry'),
    copyright: block('Us'),
  });
  openScreen({ TreatmentDetails, TreatmentSection }, { item });
  await screen.findByText('Tamoxifen');
  await press('Drug Warning and Uses');
  await screen.findByText('Careful');
  await press("How it's Given");
  await screen.findByText('Dry');
  await press('Disclaimer');
  await screen.findByText('Us');
  await press('BackButton');
  await waitFor(() => expect(openRoutes()).toEqual(['TreatmentDetails']));
});

test.each([
  [undefined, 'about', 'Content missing'],
  [{ type: 'chemotherapy' }, 'about', 'Content missing'],
  [drug({}), 'how-it-works', '[MISSING CONTENT]'],
  [drug({ warning: { type: 'content', data: [{ type: 'note', data: 'Deep down' }] } }), 'drug-warning', 'Deep down'],
])('%j, section "%s": %s', async (item, section, shown) => {
  openScreen({ TreatmentSection }, { item, section });
  await screen.findByText(shown);
});

const surgery = (query?: string) => ({ type: 'surgery', query });

test.each([
  [surgery('Mastectomy discharge'), 'discharge'],
  [surgery(), 'surgery'],
  [{ type: 'drug', query: 'discharge' }, 'drug'],
  [{}, null],
])('%j is described as "%s"', (detail, key) => {
  expect(getTreatmentContentKey(detail)).toBe(key);
});

test.each([
  ['surgery', 'Surgery Discharge', 'What to do after your surgery'],
  ['surgery', 'Lumpectomy', 'How the surgery works'],
  ['radiation_therapy', 'Rays', 'How radiation therapy works'],
  ['drug', 'Tamoxifen', undefined],
  ['surgery', undefined, undefined],
])('a card for %s, "%s", reads "%s"', (treatmentType, nameData, label) => {
  expect(labelForTreatmentType({ treatmentType, nameData })).toBe(label);
});

test('what comes after a surgery is offered after it', () => {
  const details = [surgery('Discharge'), surgery('One'), surgery('discharge'), surgery('Two')];
  expect(sortTreatmentDetailsForType(details, 'surgery').map(({ query }) => query)).toEqual([
    'One',
    'discharge',
    'Two',
    'Discharge',
  ]);
  expect(sortTreatmentDetailsForType(details, 'drug')).toEqual(details);
});

test('the section after one is that of its own kind', () => {
  const route = { params: { item: surgery() } };
  expect(['about', 'disclaimer', 'questions-to-ask'].map((section) => getNextSection(section, route))).toEqual([
    'procedure',
    null,
    null,
  ]);
  expect(getNextSection('about')).toBeNull();
});

test('notes stand under their days, the newest first', () => {
  const note = (id: number, day: number, hour: number): Note => {
    const note_date = new Date(2024, 4, day, hour).toISOString();
    return { id, type: 'TREATMENTS', title: '', content: '', note_date };
  };
  const days = groupNotesByDate([note(1, 1, 0), note(2, 2, 0), note(3, 1, 23)]);
  expect(days.map(({ formattedDate, notes }) => [formattedDate, notes.map(({ id }) => id)])).toEqual([
    ['May 2, 2024', [2]],
    ['May 1, 2024', [1, 3]],
  ]);
});
