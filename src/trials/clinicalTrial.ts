import {
  details,
  elements,
  flag,
  listOf,
  number,
  readFields,
  record,
  text,
  type Reader,
  type Readers,
} from '#/base/readers';
import type { InterfaceElement } from '#/content/elements/interfaceElement';

/** Whom to ask about a trial or one of its sites. */
export interface TrialContact {
  name?: string;
  phoneNumber?: string;
  email?: string;
}

/** Where a study runs. */
export interface ClinicalTrialSite {
  id?: number;
  name?: string;
  city?: string;
  state?: string;
  zipCode?: string;
  country?: string;
  /** Miles from the person. */
  distance?: number;
  /** Longitude and latitude, as numbers or texts. */
  location?: { coordinates?: (number | string)[] };
  contact?: TrialContact;
  trialId?: string;
}

/** A clinical trial that the server has matched to the person. Every field may be missing. */
export interface ClinicalTrial {
  /** Of the match. */
  id?: number;
  /** Of the study, in the public register. */
  trialId?: string;
  title?: string;
  briefSummary?: string;
  detailedDescription?: string;
  /** How well it suits. */
  strength?: number;
  isNew?: boolean;
  /** Paid for by a sponsor. */
  isPromoted?: boolean;
  /** The person has put it away. */
  isHidden?: boolean;
  /** Miles from the person. */
  distance?: number;
  phase?: string | string[];
  annotationLabels?: string[];
  annotations?: Record<string, { value?: string }>;
  leadSponsors?: string[];
  contacts?: TrialContact[];
  clinicalInvestigator?: string[];
  inclusionCriteria?: string;
  exclusionCriteria?: string;
  site?: ClinicalTrialSite[];
  fixedFooterContent?: InterfaceElement[];
  testID?: string;
}

const coordinate: Reader<number | string> = (value) => number(value) ?? text(value);

const contact = record<TrialContact>({ name: text, phoneNumber: text, email: text });

const site = record<ClinicalTrialSite>({
  id: number,
  name: text,
  city: text,
  state: text,
  zipCode: text,
  country: text,
  distance: number,
  location: record({ coordinates: listOf(coordinate) }),
  contact,
  trialId: text,
});

const annotationValue = record({ value: text });

const annotations: Reader<Record<string, { value?: string }>> = (value) => {
  const entries = Object.entries(details(value) ?? {});
  return Object.fromEntries(entries.map(([name, entry]) => [name, annotationValue(entry) ?? {}]));
};

/** Something else than a list still says that there is such a section. */
const sectionOf =
  <Entry>(read: Reader<Entry>): Reader<Entry[]> =>
  (value) =>
    value === undefined || value === null ? undefined : (listOf(read)(value) ?? []);

const READERS: Readers<ClinicalTrial> = {
  id: number,
  trialId: text,
  title: text,
  briefSummary: text,
  detailedDescription: text,
  strength: number,
  isNew: flag,
  isPromoted: flag,
  isHidden: flag,
  distance: number,
  phase: (value) => text(value) ?? listOf(text)(value),
  annotationLabels: listOf(text),
  annotations,
  leadSponsors: sectionOf(text),
  contacts: sectionOf(contact),
  clinicalInvestigator: sectionOf(text),
  inclusionCriteria: text,
  exclusionCriteria: text,
  site: listOf(site),
  fixedFooterContent: elements,
  testID: text,
};

/** Fields that the app doesn't know stay: the server gets them back with a bookmark. */
export const readClinicalTrial: Reader<ClinicalTrial> = (value) => {
  const given = details(value);
  if (!given) return undefined;
  const unknown = Object.entries(given).filter(([name]) => !Object.hasOwn(READERS, name));
  return { ...Object.fromEntries(unknown), ...readFields(READERS, given) };
};
