import { openArticle } from '../actions';
import type { Account } from '../auth/accounts';
import { diseaseInSentence } from '../treatment/diseasesData';

interface Contact {
  name: string;
  phoneNumber?: string;
  email?: string;
}

export interface Site {
  id: number;
  name: string;
  city: string;
  state: string;
  zipCode: string;
  country: string;
  /** Longitude and latitude. */
  location: { coordinates: [] | [number, number] | [string, string] };
  contact?: Contact;
  trialId: string;
}

/** What the app is told about a trial. */
interface Trial {
  id: number;
  title: string;
  trialId?: string;
  site?: Site[];
  isPromoted?: boolean;
  [field: string]: unknown;
}

export interface Match {
  trial: Trial;
  /** Higher for those that suit better. */
  strength: number;
  foundDaysAgo: number;
  /** From 1 to 4; none for a study without a treatment. */
  phases: number[];
  hasSurgery: boolean;
  hasRadiation: boolean;
}

/** Name, town, state, postal code, country, latitude and longitude. */
const siteLines = `
Riverbend Cancer Center|Portland|OR|97205|United States|45.5152|-122.6784
Cedar Hill Hospital|Portland|OR|97210|United States|45.5412|-122.7161
Willamette Valley Infusion Center|Salem|OR|97301|United States|44.9429|-123.0351
Puget Sound Institute for Cancer Research|Seattle|WA|98104|United States|47.6038|-122.3301
Larkspur Medical Center|Denver|CO|80203|United States|39.7312|-104.9826
Harbour Street Cancer Clinic|Toronto|Ontario|M5V 2T6|Canada|43.6426|-79.3871
Old Mill University Hospital|Boston|MA|02114|United States|42.3632|-71.0686
The Center for Breast Health, Reconstructive Surgery and Survivorship at Old Waterworks|New York|NY|10016|United States|40.7421|-73.9739
Live Oak Research Clinic|Houston|TX|77030|United States|29.7079|-95.4018
Lakeshore Oncology|Chicago|IL|60611|United States|41.8946|-87.6209
`;

const places = siteLines.trim().split('\n').map((line) => line.split('|'));

const people = ['Marianne Okoye', 'Daniel Whitcombe', 'Priya Raman', 'Elena Sorensen', 'Samuel Adeyemi', 'Olivier Tremblay'];

const medicines = [
  'norvelatinib', 'casodirelin', 'mavotuzubart', 'telorasib', 'ondrafenib', 'rivaxostat', 'sevolitamab', 'palinorexin',
];

interface Design {
  title: (medicine: string, disease: string) => string;
  summary: (medicine: string) => string;
  phases: number[];
  labels: string[];
  hasSurgery?: boolean;
  hasRadiation?: boolean;
}

const designs: Design[] = [
  {
    title: (medicine, disease) => `${sentence(medicine)} plus hormone therapy for people with ${disease}`,
    summary: (medicine) => `Does adding ${medicine} to hormone therapy keep the cancer from growing for longer?`,
    phases: [2],
    labels: ['hr+', 'her2-', 'stage 2', 'stage 3'],
  },
  {
    title: (medicine, disease) => `${sentence(medicine)} before surgery for ${disease}`,
    summary: (medicine) => `Half of the people get ${medicine} for three months before surgery. The other half get today’s standard treatment.`,
    phases: [3],
    labels: ['before surgery', 'stage 2'],
    hasSurgery: true,
  },
  {
    title: (_medicine, disease) => `Tracking fatigue during treatment for ${disease}`,
    summary: () => 'No new medicine. Once a week, people write down how they slept and what they felt up to doing.',
    phases: [],
    labels: ['any treatment'],
  },
  {
    title: (_medicine, disease) => `Five days of radiation instead of fifteen after surgery for ${disease}`,
    summary: () => 'Can a shorter course work just as well, with fewer trips to the hospital?',
    phases: [3],
    labels: ['after surgery', 'stage 1', 'stage 2'],
    hasRadiation: true,
  },
  {
    title: (medicine, disease) => `A first study of ${medicine} in advanced ${disease}`,
    summary: (medicine) => `What’s the highest safe dose of ${medicine}? It’s a small study, and everyone is watched closely.`,
    phases: [1, 2],
    labels: ['metastatic', 'earlier treatment', 'brca1/2', 'her2-', 'no other cancer in five years'],
  },
  {
    title: (medicine, disease) => `Living with ${disease} on ${medicine}: the first five years`,
    summary: (medicine) => `${sentence(medicine)} is already approved. This study looks at how people do when they take it for years.`,
    phases: [4],
    labels: ['already on treatment'],
  },
];

/** The same ones each time for the same person. */
export function matchesFor({ identity, profile }: Account): Match[] {
  const disease = diseaseInSentence(profile?.disease ?? 'other');
  const count = identity.email === 'long@example.com' ? 1000 : 45;
  const matches = Array.from({ length: count }, (_, index) => createMatch(index, disease));
  return [sponsored(disease), ...matches.slice(2), barest()];
}

/** The trial at this place of the list. */
export function createMatch(index: number, disease: string): Match {
  const design = pick(designs, index);
  const medicine = pick(medicines, index * 3 + Math.floor(index / designs.length));
  const trialId = `ZT-${String(10_001 + index)}`;
  const names = [pick(people, index), pick(people, index + 1)];
  return {
    strength: Math.round(1000 - index * (900 / 1000)),
    // Spread over a year in another order than by strength.
    foundDaysAgo: (index * 37) % 365,
    phases: design.phases,
    hasSurgery: design.hasSurgery ?? false,
    hasRadiation: design.hasRadiation ?? false,
    trial: {
      id: 1 + index,
      trialId,
      title: design.title(medicine, disease),
      briefSummary: `${design.summary(medicine)}\n  The study team will explain everything before you decide, and you can stop at any time.`,
      detailedDescription: detailedDescription(design, medicine),
      phase: phaseNames(design.phases),
      annotationLabels: design.labels,
      annotations: { biomarker: { value: design.labels[0] }, intervention: { value: design.phases.length > 0 ? medicine : 'none' } },
      leadSponsors: ['The Riverbend Foundation for Cancer Research'],
      contacts: [
        { name: `Dr. ${names[0]}’s study team`, phoneNumber: '+1 503 555 0142', email: 'studies@riverbend.example' },
        { name: 'After-hours questions', phoneNumber: '+1 503 555 0143' },
      ],
      clinicalInvestigator: names.map((name) => `${name}, MD`),
      inclusionCriteria: 'You can take part if you\n• are 18 or older\n• have been diagnosed by a doctor\n• are up and able to take care of yourself most days',
      exclusionCriteria: 'You can’t take part if you\n• are pregnant or breastfeeding\n• have been in another study in the last four weeks',
      site: sitesOf(index, trialId),
    },
  };
}

function detailedDescription(design: Design, medicine: string): string {
  const treatment = design.phases.length > 0 ? `You take ${medicine} as a pill every morning.` : 'Your treatment stays the same.';
  return `${treatment}\n Once a month, you visit the study center for a checkup and a blood test. We’ll cover your travel.\n After six months, the team will tell you what they’ve learned so far.`;
}

/** The third has sixty of them, the fourth one that isn't on the map yet, and the fifth has its places as texts. */
function sitesOf(index: number, trialId: string): Site[] {
  const count = index === 2 ? 60 : 2 + (index % 4);
  return Array.from({ length: count }, (_, position) => {
    const [name = '', city = '', state = '', zipCode = '', country = '', latitude, longitude] = pick(places, index + position);
    // Where a hospital takes part with several departments, each lies a little further on.
    const shift = Math.floor(position / places.length) * 0.004;
    const [lng, lat] = [Number(longitude) + shift, Number(latitude) + shift];
    return {
      id: 100 * (1 + index) + position,
      name: shift ? `${name}, building ${1 + Math.round(shift / 0.004)}` : name,
      city,
      state,
      zipCode,
      country,
      location: { coordinates: index === 3 && position === 0 ? [] : index === 4 ? [String(lng), String(lat)] : [lng, lat] },
      contact: position % 3 === 2 ? undefined : siteContact(index + position),
      trialId,
    };
  });
}

function siteContact(number: number): Contact {
  const name = pick(people, number);
  return { name, phoneNumber: '+1 503 555 0155', email: `${name.toLowerCase().replace(' ', '.')}@hospital.example` };
}

function sponsored(disease: string): Match {
  const match = createMatch(0, disease);
  const trial = {
    ...match.trial,
    title: `Walking groups for people with ${disease}`,
    briefSummary: 'Does an easy walk with others, twice a week, help people sleep better during treatment?',
    detailedDescription: 'You walk for half an hour with a small group and a nurse, and keep track of how you sleep.',
    annotationLabels: ['any treatment'],
    isPromoted: true,
    fixedFooterContent: [footerButton],
  };
  return { ...match, phases: [], trial };
}

const footerButton = {
  type: 'actionButton',
  button: { buttonType: 'primary', title: 'How do clinical trials work?', fullWidth: true, action: openArticle('clinical-trials-explained') },
};

/** Registers are not always complete. What says so little comes last. */
function barest(): Match {
  const trial = { id: 2, title: 'A new study, with details to come' };
  return { trial, strength: 0, foundDaysAgo: 200, phases: [], hasSurgery: false, hasRadiation: false };
}

function phaseNames(phases: number[]): string | string[] {
  const names = phases.map((phase) => `Phase ${phase}`);
  return names.length > 1 ? names : (names[0] ?? 'Not a treatment study');
}

function pick<Item>(items: readonly Item[], number: number): Item {
  return items[number % items.length] as Item;
}

function sentence(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}
