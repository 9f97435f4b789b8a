import { daysFromToday } from '../dates';

/** Days of the blood tests, counted from today. */
const testDays = [-112, -91, -70, -49, -28, -7];

/** A value with its unit, the usual range and the results of `testDays`. */
type Row = [name: string, unit: string, usual: string, results: string];

function day(days: number): string {
  return new Date(daysFromToday(days)).toLocaleDateString('en-US', { month: 'short', day: 'numeric', year: 'numeric' });
}

function table(head: string[], rows: string[][]): string {
  return [head, head.map(() => '---'), ...rows].map((cells) => `| ${cells.join(' | ')} |`).join('\n');
}

function results(...rows: Row[]): string {
  const newestFirst = <T>(values: T[]) => [...values].reverse();
  return table(
    ['Test', 'Usual', ...newestFirst(testDays).map(day)],
    rows.map(([name, unit, usual, values]) => [`${name} (${unit})`, usual, ...newestFirst(values.split(' '))]),
  );
}

const list = (...lines: string[]) => lines.map((line) => `- ${line}`).join('\n');

/** Like the summary that a hospital's records give: long, and full of tables. */
export function recordSummary(): string {
  const sections: [title: string, text: string][] = [
    ['Diagnosis', 'Invasive ductal carcinoma of the left breast, upper outer part, 1.8 cm across.'],
    ['Stage', '**Stage IIA** when it was found: T1c, N1, M0. One of three lymph nodes held cancer cells.'],
    [
      'Biomarkers',
      table(
        ['Marker', 'Result', 'Day'],
        [
          ['Estrogen receptor', 'Positive, 95%', day(-118)],
          ['Progesterone receptor', 'Positive, 60%', day(-118)],
          ['HER2', 'Negative (1+)', day(-118)],
          ['Ki-67', '22%', day(-118)],
        ],
      ),
    ],
    ['Genetic findings', 'No harmful change in BRCA1, BRCA2, PALB2, CHEK2 or ATM. One change of unknown meaning in MSH6.'],
    ['Pathology', 'Grade 2. The edges of what was removed are free of cancer; the closest is 4 mm away. No growth into blood vessels.'],
    ['Treatment so far', list(`Surgery on ${day(-100)}`, `Chemotherapy since ${day(-84)}, four of six rounds given`, 'Radiation planned afterwards')],
    ['Surgery', `Breast-conserving surgery with removal of three lymph nodes on ${day(-100)}. Healed without trouble; home after two days.`],
    [
      'Chemotherapy',
      table(
        ['Round', 'Day', 'Dose', 'How it went'],
        [
          ['1', day(-84), 'Full', 'Tired for four days'],
          ['2', day(-63), 'Full', 'Nausea, better with tablets'],
          ['3', day(-42), 'Reduced to 80%', 'Low white blood cells the week before'],
          ['4', day(-21), 'Reduced to 80%', 'Numb fingertips'],
        ],
      ),
    ],
    ['Radiation therapy', 'Planned: 15 sessions in three weeks, to begin about four weeks after the last round of chemotherapy.'],
    [
      'Medicines',
      table(
        ['Medicine', 'Dose', 'When'],
        [
          ['Ondansetron', '8 mg', 'For nausea, up to three times a day'],
          ['Dexamethasone', '4 mg', 'On the days around chemotherapy'],
          ['Levothyroxine', '75 µg', 'Every morning'],
          ['Vitamin D3', '1,000 IU', 'Every day'],
        ],
      ),
    ],
    ['Allergies', 'Penicillin (rash). No allergy to contrast agents, latex or plasters is known.'],
    [
      'Blood count',
      results(
        ['Hemoglobin', 'g/dL', '12.0–15.5', '13.4 12.8 11.9 11.2 11.0 11.4'],
        ['White blood cells', '10³/µL', '4.0–11.0', '6.8 5.1 3.2 2.9 3.8 4.2'],
        ['Neutrophils', '10³/µL', '1.8–7.5', '4.1 2.9 1.5 1.2 1.9 2.3'],
        ['Platelets', '10³/µL', '150–400', '268 241 198 176 189 204'],
      ),
    ],
    [
      'Liver',
      results(
        ['ALT', 'U/L', '7–35', '21 24 38 41 33 29'],
        ['AST', 'U/L', '10–35', '19 22 31 36 30 27'],
        ['Bilirubin', 'mg/dL', '0.2–1.2', '0.6 0.6 0.7 0.8 0.7 0.6'],
        ['Albumin', 'g/dL', '3.5–5.0', '4.4 4.2 4.0 3.9 3.9 4.0'],
      ),
    ],
    [
      'Kidneys',
      results(
        ['Creatinine', 'mg/dL', '0.5–1.1', '0.8 0.8 0.9 0.9 0.8 0.8'],
        ['eGFR', 'mL/min', 'over 60', '88 87 79 78 86 87'],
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
      'Sugar and fats',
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
        ['Pulse', 'per minute', '60–100', '72 76 84 88 82 78'],
        ['Weight', 'lb', '–', '158 156 153 151 152 153'],
      ),
    ],
    [
      'Imaging',
      list(
        `${day(-121)}: mammogram and ultrasound, a lump of 1.8 cm in the left breast`,
        `${day(-114)}: MRI of both breasts, nothing further found`,
        `${day(-110)}: CT of chest and belly, no sign of cancer elsewhere`,
        `${day(-109)}: bone scan, nothing unusual`,
      ),
    ],
    ['Heart', `Ultrasound on ${day(-90)}: normal pumping strength (62%). To be repeated after the last round of chemotherapy.`],
    ['Bones', `Density scan on ${day(-88)}: slightly below the average for the age in the hip, normal in the spine.`],
    [
      'Vaccinations',
      table(
        ['Against', 'Last given'],
        [
          ['Influenza', day(-95)],
          ['Pneumococcus', day(-410)],
          ['Tetanus, diphtheria, whooping cough', day(-1900)],
        ],
      ),
    ],
    ['Other conditions', list('Underactive thyroid, treated', 'Migraine, two or three times a year')],
    ['Family', 'Mother: breast cancer at 71. Father: high blood pressure. A sister, healthy.'],
    ['Daily life', 'Teaches part-time. Lives with her husband. Has never smoked; a glass of wine now and then. Walks most days.'],
    [
      'Visits',
      table(
        ['Day', 'With', 'About'],
        [
          [day(-7), 'Medical oncology', 'Blood test before round five'],
          [day(-21), 'Infusion center', 'Round four'],
          [day(-28), 'Physical therapy', 'Moving the left arm'],
          [day(-49), 'Medical oncology', 'Lower dose agreed'],
          [day(-100), 'Breast surgery', 'Operation'],
        ],
      ),
    ],
    ['What comes next', list('Round five of chemotherapy', 'A talk about radiation therapy', 'Blood tests every three weeks')],
  ];
  const introduction = `Read from records of **two hospitals**, ${day(-430)} to ${day(-7)}. Please ask your care team about anything that looks wrong.`;
  return [introduction, ...sections.map(([title, text]) => `#### ${title}\n${text}`)].join('\n\n');
}
