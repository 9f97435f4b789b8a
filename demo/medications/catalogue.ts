import type { ContentGraph } from '../content/articles';
import {
  medicineGroups,
  medicineWithFailingPage,
  medicineWithoutPage,
  oftenTaken,
  regimens,
  suggestedSchedules,
  type MedicineGroup,
  type SampleRegimen,
} from './catalogueData';

export interface CatalogueMedicine {
  id: number;
  name: string;
  wkLexiDocumentId: string;
  nameKey: string;
  otherDrugNames: { us: string[]; generic: string[] };
  schedulingEnabled: boolean;
  suggestedDosages?: string[];
  suggestedDosageUnit?: string;
  suggestedScheduleId?: number;
  suggestedSchedule?: { summary: string; description: string; suggestedReminderTimes?: string[] };
}

interface CatalogueRegimen {
  id: number;
  zrve_id: number;
  zrve_title: string;
  zrve_subtitle: string;
  description: string;
  medications: CatalogueMedicine[];
  treatment_method: 'multiple-drug' | 'single-drug';
}

const firstMedicineId = 500;
const firstRegimenId = 70;

const listedMedicines = medicineGroups
  .flatMap((group) => group.medicines.map((row) => ({ group, row })))
  .map(({ group, row }, index) => ({ group, medicine: medicineOf(row, firstMedicineId + index) }));

const medicines = listedMedicines.map(({ medicine }) => medicine);

const listedRegimens = regimens.map(regimenOf);

export const findMedicine = (id: unknown) => medicines.find((one) => one.id === id);

export const findRegimen = (id: unknown) => listedRegimens.find(({ zrve_id }) => zrve_id === id);

export function medicineNamed(name: string): CatalogueMedicine {
  const medicine = medicines.find((one) => one.name === name);
  if (!medicine) throw new Error(`The catalogue has no ${name}.`);
  return medicine;
}

/** By brand names too; those that begin with the text come first. */
export function searchMedicines(text: string): CatalogueMedicine[] {
  return search(medicines, text, ({ name, otherDrugNames }) => [name, ...otherDrugNames.us]);
}

export function searchRegimens(text: string): CatalogueRegimen[] {
  return search(listedRegimens, text, ({ zrve_title, medications }) => [
    zrve_title,
    ...medications.flatMap(({ name, otherDrugNames }) => [name, ...otherDrugNames.us]),
  ]);
}

export function recommendedFor(disease = '') {
  return (oftenTaken[disease] ?? []).map((name) => {
    const regimen = listedRegimens.find(({ zrve_title }) => zrve_title === name);
    return regimen ? { type: 'treatment', item: regimen } : { type: 'medication', item: medicineNamed(name) };
  });
}

/** What there is to read about a medicine; nothing for the one that nobody has written about. */
export function medicinePage(id: number): ContentGraph | 'failing' | undefined {
  const { group, medicine } = listedMedicines.find((one) => one.medicine.id === id) ?? {};
  if (!group || !medicine || medicine.name === medicineWithoutPage) return undefined;
  if (medicine.name === medicineWithFailingPage) return 'failing';
  return {
    entry: 'medicine',
    pages: { medicine: { header: { title: medicine.name }, content: [{ type: 'markdown', markdown: textAbout(group, medicine) }] } },
  };
}

function textAbout({ about, goodToKnow, warningSigns }: MedicineGroup, { otherDrugNames }: CatalogueMedicine): string {
  const brands = otherDrugNames.us.join(', ');
  return `${brands ? `Also sold as **${brands}**.\n\n` : ''}${about}

**Good to know**

${goodToKnow}

**Call your care team if**

You notice ${warningSigns}.

*This is sample text. Your care team knows what’s right for you.*`;
}

function medicineOf([name, brands, strengths]: MedicineGroup['medicines'][number], id: number): CatalogueMedicine {
  const suggestedSchedule = suggestedSchedules[name];
  return {
    id,
    name,
    wkLexiDocumentId: `${id}000`,
    nameKey: `m-${name.toLowerCase().replace(/\W+/g, '-')}`,
    otherDrugNames: { us: brands?.split(', ') ?? [], generic: [name] },
    schedulingEnabled: suggestedSchedule !== undefined,
    ...(strengths && { suggestedDosages: strengths.split(', '), suggestedDosageUnit: strengths.split(' ').at(-1) }),
    ...(suggestedSchedule && { suggestedScheduleId: id * 10, suggestedSchedule }),
  };
}

function regimenOf({ title, medicines: names, description }: SampleRegimen, index: number): CatalogueRegimen {
  return {
    id: firstRegimenId + index,
    zrve_id: firstRegimenId + index,
    zrve_title: title,
    zrve_subtitle: names.join(', '),
    description,
    medications: names.map(medicineNamed),
    treatment_method: names.length > 1 ? 'multiple-drug' : 'single-drug',
  };
}

function search<Item>(items: readonly Item[], text: string, namesOf: (item: Item) => string[]): Item[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return [];
  const ranked = items.map((item) => {
    const names = namesOf(item).map((name) => name.toLowerCase());
    return { item, isFirst: names.some((name) => name.startsWith(wanted)), isFound: names.some((name) => name.includes(wanted)) };
  });
  const found = ranked.filter(({ isFound }) => isFound);
  return [...found.filter(({ isFirst }) => isFirst), ...found.filter(({ isFirst }) => !isFirst)].map(({ item }) => item);
}
