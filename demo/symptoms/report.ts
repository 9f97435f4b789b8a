import type PDFKit from 'pdfkit';

import { daysOf } from './log';
import type { Occurrence, Photo, SymptomLog } from './symptomsData';

interface Report {
  name: string;
  log: SymptomLog;
  start: Date;
  end: Date;
  comment?: string;
  withNotes: boolean;
  /** Absent, photos are left out. */
  readPhoto?: (photo: Photo) => Promise<Buffer>;
}

type Document = PDFKit.PDFDocument;

const fontFile = (weight: string) => require.resolve(`@expo-google-fonts/inter/${weight}/Inter_${weight}.ttf`);
const ink = '#1F2A33';
const quiet = '#5B6770';
const severities = ['', 'Mild', 'Moderate', 'Severe', 'Very severe'];
const feelings = ['', 'awful', 'bad', 'ok', 'good', 'great'];
const photoHeight = 120;

/** A PDF for the doctor: what was logged between two moments, by days. */
export async function reportOf({ name, log, start, end, comment, withNotes, readPhoto }: Report): Promise<Buffer> {
  const { default: PDFDocument } = await import('pdfkit');
  const document = new PDFDocument({ size: 'LETTER', margin: 56, info: { Title: 'Symptom report', Author: name } });
  const chunks: Buffer[] = [];
  document.on('data', (chunk: Buffer) => chunks.push(chunk));
  const done = new Promise<Buffer>((resolve) => document.on('end', () => resolve(Buffer.concat(chunks))));
  document.registerFont('text', fontFile('400Regular')).registerFont('strong', fontFile('600SemiBold'));

  const isWithin = (time: string) => time >= start.toISOString() && time <= end.toISOString();
  const days = daysOf({
    occurrences: log.occurrences.filter(({ time }) => isWithin(time)),
    feelings: log.feelings.filter(({ createdAt }) => isWithin(createdAt)),
  });

  write(document, 'Symptom report', { size: 22, font: 'strong' });
  write(document, `${name}, ${dayName(start)} to ${dayName(end)}`, { color: quiet, gap: 12 });
  if (comment) write(document, comment, { gap: 12 });
  if (days.length === 0) write(document, 'Nothing was logged in this period.');

  for (const { groupLabel, feeling, occurrences } of days) {
    keepTogether(document, 60);
    write(document, groupLabel.replace(/ (\d+)$/, ', $1'), { size: 13, font: 'strong', gap: 2 });
    if (feeling) write(document, `Felt ${feelings[feeling.feeling]}`, { color: quiet });
    for (const occurrence of occurrences) {
      write(document, lineOf(occurrence));
      if (withNotes && occurrence.note) write(document, occurrence.note, { color: quiet, indent: 12 });
      if (readPhoto) await drawPhotos(document, await Promise.all(occurrence.photos.map(readPhoto)));
    }
    document.moveDown(0.8);
  }
  document.end();
  return done;
}

interface Look {
  size?: number;
  font?: 'text' | 'strong';
  color?: string;
  indent?: number;
  gap?: number;
}

function write(document: Document, text: string, { size = 11, font = 'text', color = ink, indent = 0, gap = 4 }: Look = {}): void {
  const { left, right } = document.page.margins;
  const width = document.page.width - left - right - indent;
  document.font(font).fontSize(size).fillColor(color).text(text, left + indent, undefined, { width, paragraphGap: gap });
}

function lineOf({ time, timezone, symptomText, severity }: Occurrence): string {
  const clock = new Date(time).toLocaleTimeString('en-US', { timeStyle: 'short', timeZone: timezone });
  return [clock, symptomText, severity && severities[severity]].filter(Boolean).join('  ·  ');
}

async function drawPhotos(document: Document, photos: Buffer[]): Promise<void> {
  for (const photo of photos) {
    keepTogether(document, photoHeight + 8);
    const { left } = document.page.margins;
    document.image(photo, left + 12, document.y, { fit: [240, photoHeight] });
    document.y += photoHeight + 8;
  }
}

/** Begins a new page when the next thing would be torn apart. */
function keepTogether(document: Document, height: number): void {
  if (document.y + height > document.page.height - document.page.margins.bottom) document.addPage();
}

const dayName = (date: Date) => date.toLocaleDateString('en-US', { dateStyle: 'long' });
