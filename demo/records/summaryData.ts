/*
 * Writes the summary of medical records as Markdown, a short one for most accounts and a long one
 * for the sample patient. Sections are pairs of title and text; `table`, `results` and `list`
 * produce the texts, and `summary` puts them under headings. Dates are counted in days from today
 * and worked out at each call, so the story stays equally recent whenever the demo runs.
 */
import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';
import { care } from '../sampleCare';
import { diseaseInSentence } from '../treatment/diseasesData';

/** Days of the blood tests, counted from today. */
const testDays = [-112, -91, -70, -49, -28, -7];

/** A value with its unit, the normal range and the results of `testDays`. */
type Row = [name: string, unit: string, normal: string, results: string];

/**
 * Negative numbers lie in the past: -7 is a week ago. The wording is American, with a short month,
 * and follows the time zone of the machine, as none is given.
 */
function day(days: number): string {
  return new Date(daysFromToday(days)).toLocaleDateString('en-US', { month: 'short', day: 'numeric', year: 'numeric' });
}

/**
 * Makes a Markdown table: the head, a row with one `---` for each head cell, then the rows. Each
 * row needs as many cells as the head. A `|` within a cell would split it in two, as nothing is
 * escaped.
 */
function table(head: string[], rows: string[][]): string {
  return [head, head.map(() => '---'), ...rows].map((cells) => `| ${cells.join(' | ')} |`).join('\n');
}

/**
 * Rows are written oldest first, like `testDays`, and both are turned round together, so that the
 * newest result stands right beside the name. For hemoglobin, 11.4 comes first under day -7 and
 * 13.4 last under day -112, followed by the normal range. Each row needs six values with single
 * spaces between them: with one too few, the range would slip under a date. A value such as
 * `128/79` has no space and counts as one.
 */
function results(...rows: Row[]): string {
  // Copies before reversing, because `reverse` works in place: `testDays` itself would be turned
  // round, and the next table would show its dates in the wrong order.
  const newestFirst = <T>(values: T[]) => [...values].reverse();
  return table(
    ['Test', ...newestFirst(testDays).map(day), 'Normal range'],
    rows.map(([name, unit, normal, values]) => [`${name} (${unit})`, ...newestFirst(values.split(' ')), normal]),
  );
}

/**
 * Single line breaks keep the items together as one Markdown list.
 */
const list = (...lines: string[]) => lines.map((line) => `- ${line}`).join('\n');

/**
 * The text is finished Markdown: a sentence, a list or a table.
 */
type Section = [title: string, text: string];

/**
 * The blank line between sections ends a table or list before the next heading. Sections appear in
 * the order given, and `source` brings its own bold marks.
 */
function summary(source: string, sections: Section[]): string {
  const introduction = `From your records at ${source}. If anything looks wrong, please ask your care team.`;
  return [introduction, ...sections.map(([title, text]) => `#### ${title}\n${text}`)].join('\n\n');
}

/**
 * Doesn't check whether the records have been read; the route does that before it calls. The
 * address alone decides: the long summary takes nothing from the profile, while the short one
 * names the disease found there.
 */
export function recordSummary(account: Account): string {
  return account.identity.email === 'patient@example.com' ? summaryOfGrace() : shortSummary(account);
}

/** Fits anybody: it says nothing that people may have told the app otherwise. */
function shortSummary({ profile }: Account): string {
  // The blood count has a single date, so it calls `table` directly: `results` would expect a
  // value for each of the six test days. The profile may be missing, and its disease is then
  // passed on as undefined.
  return summary('**one hospital**', [
    ['Diagnosis', `Confirmed: ${diseaseInSentence(profile?.disease)}.`],
    [
      'Blood count',
      table(
        ['Test', day(-7), 'Normal range'],
        [
          ['White blood cells (10³/µL)', '6.4', '4.0–11.0'],
          ['Neutrophils (10³/µL)', '3.9', '1.8–7.5'],
          ['Platelets (10³/µL)', '262', '150–400'],
        ],
      ),
    ],
  ]);
}

/** Like the summary that a hospital's records give: long, and full of tables. The newest result is the one in sight. */
export function summaryOfGrace(): string {
  // Rounds are days counted from today, like the other fields of `care` used below. The text
  // treats the first three as given and the fourth as still to come. The zeros only satisfy the
  // type check for a list that might be shorter; a missing round would be dated today.
  const [first = 0, second = 0, third = 0, fourth = 0] = care.rounds;
  // Days from `care` stand beside days fixed here, and the wording ties them together, so a change
  // to one side needs a look at the other. The visit on day -7 is called the blood test before
  // round three, which holds only while round three is later than that. On day -49 the white blood
  // cells are at 2.9 and the neutrophils at 1.2, both below normal, and the visit of that day
  // agrees on a lower dose. “Three of six rounds so far” is plain text too and doesn't follow
  // `care.rounds`.
  return summary(`**two hospitals**, ${day(-430)} to ${day(third)}`, [
    ['Diagnosis', 'Invasive ductal carcinoma of the left breast, upper outer quadrant, 1.8 cm.'],
    ['Stage', '**Stage IIA** at diagnosis: T1c, N1, M0. One of three lymph nodes had cancer cells.'],
    [
      'Biomarkers',
      table(
        ['Marker', 'Result', 'Date'],
        [
          ['Estrogen receptor', 'Positive, 95%', day(care.diagnosis)],
          ['Progesterone receptor', 'Positive, 60%', day(care.diagnosis)],
          ['HER2', 'Negative (1+)', day(care.diagnosis)],
          ['Ki-67', '22%', day(care.diagnosis)],
        ],
      ),
    ],
    ['Genetic findings', 'No harmful changes in BRCA1, BRCA2, PALB2, CHEK2, or ATM. One variant of uncertain significance in MSH6.'],
    ['Pathology', 'Grade 2. Clear margins, the closest 4 mm. No cancer cells in the blood vessels.'],
    ['Treatment so far', list(`Surgery on ${day(care.surgery)}`, `Chemotherapy (CMF) since ${day(first)}, three of six rounds so far`, 'Radiation planned after that')],
    ['Surgery', `Lumpectomy with removal of three lymph nodes on ${day(care.surgery)}. Went home the same day and healed well.`],
    [
      'Chemotherapy',
      table(
        ['Round', 'Date', 'Dose', 'How it went'],
        [
          ['1', day(first), 'Full', 'Tired for four days. Day 8 infusion skipped: low white blood cells'],
          ['2', day(second), 'Reduced to 80%', 'Nausea, better with medication. Day 8 infusion skipped'],
          ['3', day(third), 'Reduced to 80%', 'Numb fingertips'],
        ],
      ),
    ],
    ['Radiation therapy', 'Planned: 15 sessions over three weeks, starting about four weeks after the last round of chemotherapy.'],
    [
      'Medications',
      table(
        ['Medication', 'Dose', 'When'],
        [
          ['CMF', 'See chemotherapy', 'Every four weeks'],
          ['Ondansetron', '8 mg', 'For nausea, up to three times a day'],
          ['Levothyroxine', '50 mcg', 'Every morning'],
          ['Vitamin D3', '1,000 IU', 'Every day'],
          ['Loperamide', '2 mg', 'For diarrhea, as needed'],
        ],
      ),
    ],
    ['Allergies', 'Penicillin: rash after a week of amoxicillin. No known allergies to contrast dye, latex, or adhesives.'],
    [
      'Blood count',
      results(
        ['Hemoglobin', 'g/dL', '12.0–15.5', '13.4 12.8 12.9 11.6 11.2 11.4'],
        ['White blood cells', '10³/µL', '4.0–11.0', '6.8 6.1 6.4 2.9 3.4 4.2'],
        ['Neutrophils', '10³/µL', '1.8–7.5', '4.1 3.7 3.9 1.2 1.6 2.3'],
        ['Platelets', '10³/µL', '150–400', '268 251 262 176 189 204'],
      ),
    ],
    [
      'Liver',
      results(
        ['ALT', 'U/L', '7–35', '21 24 22 41 33 29'],
        ['AST', 'U/L', '10–35', '19 22 20 36 30 27'],
        ['Bilirubin', 'mg/dL', '0.2–1.2', '0.6 0.6 0.7 0.8 0.7 0.6'],
        ['Albumin', 'g/dL', '3.5–5.0', '4.4 4.2 4.0 3.9 3.9 4.0'],
      ),
    ],
    [
      'Kidneys',
      results(
        ['Creatinine', 'mg/dL', '0.5–1.1', '0.8 0.8 0.8 0.9 0.8 0.8'],
        ['eGFR', 'mL/min', 'over 60', '88 87 88 78 86 87'],
        ['Urea nitrogen', 'mg/dL', '7–20', '13 14 17 16 14 13'],
      ),
    ],
    [
      'Minerals',
      results(
        ['Sodium', 'mmol/L', '135–145', '140 139 137 138 139 140'],
        ['Potassium', 'mmol/L', '3.5–5.0', '4.2 4.0 3.6 3.7 3.9 4.1'],
        ['Calcium', 'mg/dL', '8.6–10.2', '9.4 9.2 9.0 9.1 9.2 9.3'],
        ['Magnesium', 'mg/dL', '1.7–2.2', '2.0 1.9 1.7 1.7 1.8 1.9'],
      ),
    ],
    ['Tumor markers', results(['CA 15-3', 'U/mL', 'under 30', '34 27 22 19 18 17'], ['CEA', 'ng/mL', 'under 3.0', '2.1 1.9 1.8 1.7 1.7 1.6'])],
    ['Thyroid', results(['TSH', 'mIU/L', '0.4–4.0', '2.1 2.4 3.1 3.6 2.9 2.6'], ['Free T4', 'ng/dL', '0.8–1.8', '1.2 1.2 1.1 1.0 1.1 1.2'])],
    ['Clotting', results(['INR', 'ratio', '0.8–1.2', '1.0 1.0 1.0 1.1 1.0 1.0'], ['aPTT', 's', '25–35', '29 30 30 31 30 29'])],
    [
      'Blood sugar and cholesterol',
      results(
        ['Glucose', 'mg/dL', '70–99', '92 104 128 119 108 97'],
        ['LDL cholesterol', 'mg/dL', 'under 130', '118 116 121 119 117 115'],
      ),
    ],
    ['Vitamins and iron', results(['Vitamin D', 'ng/mL', '30–100', '19 24 29 33 36 38'], ['Ferritin', 'ng/mL', '15–150', '48 61 97 112 104 92'])],
    [
      'Vital signs',
      results(
        ['Blood pressure', 'mmHg', 'under 130/80', '128/79 124/78 118/74 116/72 119/75 122/76'],
        ['Pulse', 'bpm', '60–100', '72 76 84 88 82 78'],
        ['Weight', 'lb', '–', '158 156 153 151 152 153'],
      ),
    ],
    [
      'Imaging',
      list(
        `${day(care.mammogram)}: mammogram and ultrasound, a 1.8 cm lump in the left breast`,
        `${day(-114)}: MRI of both breasts, nothing else found`,
        `${day(care.scans)}: CT of the chest and abdomen, no sign of cancer elsewhere`,
        `${day(care.scans)}: bone scan, nothing unusual`,
      ),
    ],
    ['Heart', `Echocardiogram on ${day(-90)}: normal (ejection fraction 62%). Repeat after the last round of chemotherapy.`],
    ['Bones', `Density scan on ${day(-88)}: slightly low for her age in the hip, normal in the spine.`],
    [
      'Vaccinations',
      table(
        ['Vaccine', 'Last given'],
        [
          ['Flu', day(-95)],
          ['Pneumonia', day(-410)],
          ['Tetanus, diphtheria, and whooping cough', day(-1900)],
        ],
      ),
    ],
    ['Other conditions', list('Underactive thyroid, treated', 'Migraines, two or three times a year')],
    ['Family history', 'Mother: breast cancer at 71. Father: high blood pressure. One sister, healthy.'],
    ['Daily life', 'Part-time teacher. Lives with her husband. Never smoked. Has an occasional glass of wine. Walks most days.'],
    [
      'Visits',
      table(
        ['Date', 'With', 'About'],
        [
          [day(third), 'Infusion center', 'Round three'],
          [day(-7), 'Medical oncology', 'Blood test before round three'],
          [day(-28), 'Physical therapy', 'Moving the left arm'],
          [day(-49), 'Medical oncology', 'Agreed on a lower dose'],
          [day(care.surgery), 'Breast surgery', 'Lumpectomy'],
        ],
      ),
    ],
    ['What comes next', list(`Round four of chemotherapy on ${day(fourth)}`, 'A talk about radiation therapy', 'A blood test before every round')],
  ]);
}
