/*
 * Writes a care plan into a PDF in memory and resolves with its bytes. After a cover page, each
 * part gets a page with its headings and items, and `labels` decides which details of an item are
 * printed and in what order.
 */
import { calendarDay } from '../dates';
import type { CarePlan } from './carePlanData';

const fontFile = (weight: string) => require.resolve(`@expo-google-fonts/inter/${weight}/Inter_${weight}.ttf`);
/**
 * The zone is fixed because midnight in UTC is still the day before in American time zones.
 */
const dayName = (date: Date) => date.toLocaleDateString('en-US', { dateStyle: 'long', timeZone: 'UTC' });

const labels = {
  frequency: 'How often',
  previousDate: 'Last time',
  nextDate: 'Next time',
  notes: 'Notes',
  rarity: 'How common',
  exposure: 'Because of',
  screeningRecommendations: 'Screening',
  currentStatus: 'Right now',
};

/** The plan as a PDF, a page for each of its parts. */
export async function carePlanDocument(name: string, plan: CarePlan): Promise<Buffer> {
  // Loaded on demand, so a server that is never asked for a PDF doesn’t load the library.
  const { default: PDFDocument } = await import('pdfkit');
  const document = new PDFDocument({ size: 'LETTER', margin: 56, info: { Title: 'Survivorship care plan', Author: name } });
  const chunks: Buffer[] = [];
  document.on('data', (chunk: Buffer) => chunks.push(chunk));
  // Settles only after `document.end()` below, when the last chunk has arrived.
  const done = new Promise<Buffer>((resolve) => document.on('end', () => resolve(Buffer.concat(chunks))));
  document.registerFont('text', fontFile('400Regular')).registerFont('strong', fontFile('600SemiBold'));

  const write = (text: string, size = 11, font = 'text') => document.font(font).fontSize(size).text(text, { paragraphGap: 6 });
  write('Survivorship care plan', 22, 'strong');
  write(`${name}, after ${plan.cancer} cancer. Written on ${readable(calendarDay(0))}.`);
  write('Please show this plan to every doctor who treats you.');

  for (const { header, subheader, items, itemsLoadErrorMessage } of [
    plan.clinicalFollowUps,
    plan.existingTreatmentComplications,
    plan.potentialLateEffects,
  ]) {
    document.addPage();
    write(header, 16, 'strong');
    write(subheader);
    // An empty part still gets its page, with the reason if the plan gives one.
    if (items.length === 0) write(itemsLoadErrorMessage ?? 'None');
    for (const { title, data } of items) {
      document.moveDown();
      write(title, 12, 'strong');
      for (const [name, label] of Object.entries(labels)) {
        const value = data[name];
        // Skips what has no text to show, such as empty notes or a missing `currentStatus`.
        if (typeof value === 'string' && value) write(`${label}: ${readable(value)}`);
      }
    }
  }
  document.end();
  return done;
}

/**
 * Only values that start like an ISO timestamp are turned into a date; "Once a year" passes
 * through unchanged.
 */
const readable = (value: string) => (/^\d{4}-\d{2}-\d{2}T/.test(value) ? dayName(new Date(value)) : value);
