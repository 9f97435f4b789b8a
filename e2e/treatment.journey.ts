import assert from 'node:assert/strict';

import { journey, type Journey } from './journey';

async function openTimeline({ page, sees, press }: Journey) {
  await page.reload();
  await sees('Hi, Grace');
  await press('Treatment');
  await page.getByRole('tab', { name: 'Plan' }).click();
}

journey('a treatment on Home: what there is to read, and a note on it', async (app) => {
  const { tap, type, press, sees, signIn, isAccessible, page } = app;
  await signIn();
  await page.reload();
  await press('Surgery');
  await sees('Breast-conserving surgery');
  await isAccessible();
  await press('How the surgery works');
  await sees('Why is this done?');
  await press('About');
  await sees('The road ahead');
  await isAccessible();
  await tap('BackButton');
  await tap('BackButton');

  await press('My Notes');
  await sees('No notes yet');
  await isAccessible();
  await tap('SingleIconFab');
  await type('NoteTitleInput', 'For the surgeon');
  await type('NoteContentInput', 'How long will I be away from work?');
  const today = () => new Date().toLocaleDateString('en-US', { dateStyle: 'long' });
  const dayOfSaving = today();
  await tap('NoteSubmitButton');
  await sees('For the surgeon');
  // Midnight may have come between.
  await sees(new RegExp(`${dayOfSaving}|${today()}`));
  await isAccessible();
});

journey('a diagnosis on the timeline gets another day and a note', async (app) => {
  const { tap, type, press, sees, signIn, isAccessible, page } = app;
  await signIn();
  await openTimeline(app);
  await sees('Lumpectomy');
  await isAccessible();
  const cards = page.getByTestId('TimelineCard-diagnosis').filter({ hasNotText: 'New diagnosis available.' });
  await cards.first().click();
  await sees('Diagnosis date');
  await isAccessible();
  await tap('DateTimePickerButton');
  const day = new Date(Date.now() - 100 * 86_400_000);
  await page.getByLabel('Date', { exact: true }).fill(day.toLocaleDateString('sv'));
  await press('Confirm');
  await type('EventNotesInput', 'Maria came with me.');
  await tap('SaveEventButton');
  await cards
    .filter({ hasText: day.toLocaleDateString('en-US') })
    .filter({ hasText: 'Maria came with me.' })
    .first()
    .waitFor();
});

journey('another cancer, chosen from the clinical details, is a new diagnosis', async (app) => {
  const { tap, press, sees, signIn, isAccessible, page } = app;
  await signIn();
  await openTimeline(app);
  await press('Home', 'Has your diagnosis changed?');
  await sees('Clinical details');
  await isAccessible();
  await page.getByRole('button', { name: 'Edit Cancer type' }).click();
  await press('Colorectal cancer', 'Next');
  await sees('Clinical details updated. A new diagnosis event was added to your timeline.');
  await isAccessible();
  await press('View');
  await sees('Diagnosis date');
  await sees('Colorectal cancer');
  await tap('BackButton');
  await sees('Add date');
  assert.equal(await page.getByTestId('SaveEventButton').count(), 0);
});
