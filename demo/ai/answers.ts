import type { SignedInCall } from '../api';
import { newsArticles } from '../content/newsData';
import type { Dose, UserMedicine } from '../medications/cabinet';
import { searchMedicines } from '../medications/catalogue';
import { medicinesOf } from '../medications/sampleMedicines';
import { dayLabel, logOf } from '../symptoms/log';
import type { Occurrence } from '../symptoms/symptomsData';
import { optionsPages } from '../treatment/treatmentPathData';

/** What the app knows of the page that somebody asks from. */
export interface Focus {
  medicationKey?: string;
  articleAddress?: string;
  treatmentSetIds: string[];
}

type Write = (call: SignedInCall, focus: Focus) => (string | false | undefined)[];

const longestAnswer = 4000;
const dayMilliseconds = 86_400_000;

const notice =
  '> **This is a sample text.** It repeats what you’ve told the app, and it isn’t advice. Your care team knows what’s right for you.';

/** Puts the answer together from the person's own records, paragraph by paragraph, as far as there is room. */
export function answer(agentName: string, call: SignedInCall, focus: Focus): string | undefined {
  const write = Object.hasOwn(writers, agentName) ? writers[agentName] : undefined;
  if (!write) return undefined;
  let text = notice;
  for (const paragraph of write(call, focus)) {
    if (paragraph && text.length + paragraph.length + 2 <= longestAnswer) text += `\n\n${paragraph}`;
  }
  return text;
}

const writers: Record<string, Write> = {
  'reported-medications': ({ account }) => {
    const { medicines, regimens, doses } = medicinesOf(account);
    const current = medicines.filter(isCurrent);
    const past = medicines.filter((medicine) => !isCurrent(medicine));
    const lately = doses.filter(({ taken_at, skipped_at }) => isWithin(7, taken_at ?? skipped_at));
    return [
      `You’re currently taking **${count(current.length, 'medicine')}**${
        regimens.some(isCurrent) ? `, plus ${list(regimens.filter(isCurrent).map(({ title }) => title))}` : ''
      }.`,
      '## What you take',
      table(['Medicine', 'Dose', 'Food'], current.slice(0, 12).map(({ name, dosage, foodInfo }) => [name, dosage, foodInfo])),
      past.length > 0 && `You no longer take: ${past.map(({ name }) => `~~${name}~~`).join(', ')}`,
      '## The last seven days',
      lately.length === 0 ? 'You didn’t log any doses.' : bullets(countedDoses(lately)),
      ...current.flatMap(({ name, notes }) => (notes ? `##### What you noted about ${name}\n\n${quote(notes)}` : [])),
      '### You could ask',
      numbered([
        'Which of these do I still need?',
        'Do any of them interact with each other?',
        'What should I do if I miss a dose?',
      ]),
    ];
  },

  'single-medication': ({ account }, { medicationKey = '' }) => {
    const medicine = searchMedicines(medicationKey.replace(/^m-/, '').replace(/-/g, ' ')).find(({ nameKey }) => nameKey === medicationKey);
    const own = medicinesOf(account).medicines.find(({ Medication }) => Medication.nameKey === medicationKey);
    const brands = medicine?.otherDrugNames.us ?? [];
    return [
      `### ${medicine?.name ?? 'This medicine'}`,
      brands.length > 0 && `It’s also sold as ${list(brands.map((brand) => `*${brand}*`))}.`,
      own ? `It’s on your list, with ${ownDetails(own)}.` : 'It isn’t on your list of medicines.',
      '#### You could ask',
      numbered(['What is it for, in my case?', 'What should I watch for?', 'How long will I take it?']),
    ];
  },

  'reported-symptoms': ({ account }) => {
    const { occurrences, feelings } = logOf(account);
    const lately = occurrences.filter(({ time }) => isWithin(30, time));
    const moods = feelings.filter(({ createdAt }) => isWithin(30, createdAt)).map(({ feeling }) => feeling);
    const symptoms = grouped(lately, ({ symptomText }) => symptomText).map(([name, times]) => ({
      name,
      times,
      worst: Math.max(...times.map(({ severity = 0 }) => severity)),
    }));
    symptoms.sort((one, other) => other.times.length - one.times.length);
    return [
      `In the last 30 days, you logged **${count(symptoms.length, 'symptom')}**, ${count(lately.length, 'time')} in all.`,
      symptoms.length > 0 && '## How often, and how bad',
      symptoms.length > 0 &&
        table(['Symptom', 'Times', 'At its worst'], symptoms.map(({ name, times, worst }) => [name, String(times.length), severities[worst]])),
      moods.length > 0 &&
        `## How you felt\n\nYou told us how you felt on ${count(moods.length, 'day')}. Good or great: **${count(moods.filter((mood) => mood > 3).length, 'day')}**.`,
      '---',
      '## Day by day',
      ...lately.slice().sort(byTime).map(diaryLine),
      '### You could ask',
      numbered(['Which of these should I call about?', 'Is there anything I can do before they start?']),
    ];
  },

  'single-treatment-set': ({ profile }, { treatmentSetIds }) => [
    ...treatmentSets(profile.disease, treatmentSetIds.slice(0, 1)),
    '### You could ask',
    numbered(['Why is this a good choice for me?', 'What happens if I wait?', 'Who can help me at home for the first few days?']),
  ],

  'multiple-treatment-sets': ({ profile }, { treatmentSetIds }) => {
    const sets = setsNamed(profile.disease, treatmentSetIds);
    return [
      `You’re comparing ${list(sets.map(({ linkLabel }) => `**${linkLabel}**`))}.`,
      table(['Treatment', 'Options'], sets.map((set) => [set.linkLabel, treatmentsOf(set).join(', ')])),
      ...treatmentSets(profile.disease, treatmentSetIds),
      '## Your own notes',
      '```\nWhat matters most to me:\n\nWhat worries me:\n```',
    ];
  },

  'article-content': ({ origin }, { articleAddress = '' }) => {
    const article = newsArticles.find(({ slug }) => articleAddress.endsWith(`/${slug}`));
    if (!article) return [`The page \`${addressPath(articleAddress)}\` is part of the sample website. There isn’t much to say about it.`];
    const [first = '', ...sentences] = article.text.split(/(?<=[.?!]) /);
    return [
      `# ${article.title}`,
      `![](${origin}/media/${article.picture})`,
      `In one sentence: **${first}**`,
      '## What else it says',
      bullets(sentences),
      `Here’s [the full article](${articleAddress}).`,
    ];
  },
};

/** What follows from an answer: its first heading says what it was about. */
export function draft(subAgentName: string, originalAnswer: string): object | undefined {
  const [, topic = 'What I read'] = /^#+ (.+)$/m.exec(originalAnswer) ?? [];
  if (subAgentName === 'share-with-care-team') {
    const questions = [
      `What should I know about the “${topic}” part of my summary?`,
      'What should I keep track of until my next visit?',
    ];
    return {
      primer: 'This is a **sample draft**. Here are some questions you could bring:',
      questions: numbered(questions),
      email: { subject: 'Questions for our next appointment', body: `Hello,\n\n${questions.join('\n')}\n\nThank you.` },
    };
  }
  if (subAgentName === 'share-to-community') {
    return {
      primer: 'This is a **sample draft**. You can change anything before you post it.',
      post: { content: `My summary talks about “${topic}” and I have questions. How do you bring up things like this with your care team?` },
    };
  }
  return undefined;
}

const severities = ['not rated', 'mild', 'moderate', 'severe', 'very severe'];

const isCurrent = ({ status }: { status: string }) => status === 'enabled';

const isWithin = (days: number, time: string | null) => Date.now() - Date.parse(String(time)) < days * dayMilliseconds;

const byTime = (one: Occurrence, other: Occurrence) => other.time.localeCompare(one.time);

const diaryLine = ({ time, timezone, symptomText, severity = 0, note }: Occurrence) =>
  `**${dayLabel(time, timezone)}** ${symptomText}, ${severities[severity]}${note ? `: *${note}*` : ''}`;

function countedDoses(doses: Dose[]): string[] {
  return grouped(doses, ({ name, treatment_name }) => treatment_name ?? name).map(([name, logged]) => {
    const taken = logged.filter(({ status }) => status === 'taken').length;
    return `${name}\n  - taken ${count(taken, 'time')}${taken < logged.length ? `\n  - skipped ${count(logged.length - taken, 'time')}` : ''}`;
  });
}

function ownDetails({ dosage, foodInfo, notes }: UserMedicine): string {
  const details = [
    dosage ? `the dose **${dosage}**` : [],
    foodInfo ? `“${foodInfo}”` : [],
    notes ? `your note “${notes.slice(0, 200)}”` : [],
  ].flat();
  return list(details) || 'its name only';
}

function setsNamed(disease: string | undefined, ids: string[]) {
  return Object.values(optionsPages(disease)).filter(({ treatmentSetId }) => treatmentSetId && ids.includes(treatmentSetId));
}

type TreatmentSet = ReturnType<typeof setsNamed>[number];

const treatmentsOf = ({ treatmentOptionsGroups }: TreatmentSet) =>
  treatmentOptionsGroups.flatMap((group) => group?.treatments ?? []).map(({ display_name }) => display_name);

const treatmentSets = (disease: string | undefined, ids: string[]) =>
  setsNamed(disease, ids).flatMap((set) => [`## ${set.linkLabel}`, set.pageBody, bullets(treatmentsOf(set))]);

function grouped<Item>(items: Item[], nameOf: (item: Item) => string): [name: string, items: Item[]][] {
  const groups = new Map<string, Item[]>();
  for (const item of items) groups.set(nameOf(item), [...(groups.get(nameOf(item)) ?? []), item]);
  return [...groups];
}

const addressPath = (address: string) => (URL.canParse(address) ? new URL(address).pathname : 'unknown');

const count = (number: number, noun: string) => `${number} ${noun}${number === 1 ? '' : 's'}`;
const list = (items: string[]) => new Intl.ListFormat('en').format(items);
const bullets = (items: string[]) => items.map((item) => `- ${item}`).join('\n');
const numbered = (items: string[]) => items.map((item, index) => `${index + 1}. ${item}`).join('\n');
const quote = (text: string) => `> ${text.replace(/\n/g, '\n> ')}`;

function table(headers: string[], rows: (string | null | undefined)[][]): string {
  const line = (cells: (string | null | undefined)[]) => `| ${cells.map((cell) => cell?.replace(/[|\n]/g, ' ') || '–').join(' | ')} |`;
  return [line(headers), line(headers.map(() => '---')), ...rows.map(line)].join('\n');
}
