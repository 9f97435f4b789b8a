import { perAccount } from '../auth/accounts';
import { calendarDay } from '../dates';
import { care, dayOfRound } from '../sampleCare';
import {
  createDose,
  createMedicine,
  createRegimen,
  timeOf,
  type Cabinet,
  type Dose,
  type UserMedicine,
  type UserRegimen,
} from './cabinet';
import { medicineNamed, searchRegimens } from './catalogue';
import { medicineGroups } from './catalogueData';

/** People who are not named here have told the app of no medicines yet. */
const samples: Record<string, (cabinet: Cabinet) => void> = {
  'patient@example.com': (cabinet) => {
    const ondansetron = add(cabinet, 'Ondansetron', {
      dosage: '8 mg',
      foodInfo: 'Take before food',
      startDate: day(care.chemotherapy),
      scheduling: {
        scheduleData: { type: 'suggested', id: Number(medicineNamed('Ondansetron').suggestedScheduleId) },
        scheduleStartDate: day(care.chemotherapy),
        scheduleNumberOfCycles: 6,
        reminders: ['08:00:00', '14:00:00', '20:00:00'].map((time) => ({ time, timeZone: ownTimeZone() })),
      },
    });
    const levothyroxine = add(cabinet, 'Levothyroxine', {
      dosage: '50 mcg',
      foodInfo: 'Take before food',
      notes: 'With a full glass of water, half an hour before breakfast.',
      startDate: day(-900),
    });
    const vitamin = add(cabinet, 'Vitamin D3', { dosage: '1,000 IU', foodInfo: 'Take with food' });
    add(cabinet, 'Loperamide', { dosage: '2 mg', notes: 'Only when I need it.' });
    add(cabinet, 'Omeprazole', { dosage: '20 mg', status: 'disabled', startDate: day(-110), endDate: day(-30) });
    add(cabinet, 'Amoxicillin', { dosage: '500 mg', status: 'disabled', startDate: day(-100), endDate: day(-93) });
    const regimen = addRegimen(cabinet, 'CMF', { startDate: day(care.chemotherapy), notes: 'Infusions on the second floor. Bring a sweater.' });

    for (let daysAgo = 0; daysAgo <= -care.chemotherapy; daysAgo += 1) {
      const dayOfCycle = dayOfRound(daysAgo) ?? 0;
      log(cabinet, levothyroxine, daysAgo, 7, 30, daysAgo % 11 === 5 ? 'skipped' : 'taken');
      if (daysAgo % 3 !== 1) log(cabinet, vitamin, daysAgo, 8, 5);
      if (dayOfCycle < 3) for (const hour of [8, 14, 20]) log(cabinet, ondansetron, daysAgo, hour, 2);
      if (dayOfCycle >= 14) continue;
      const isInfusionDay = dayOfCycle === 0 || dayOfCycle === 7;
      regimen.UserMedications.slice(0, isInfusionDay ? 3 : 1).forEach((member, index) =>
        // The second infusion was skipped each time, for low blood counts; the pill was taken, all in one minute.
        log(cabinet, member, daysAgo, 10, 15, dayOfCycle === 7 && index > 0 ? 'skipped' : 'taken', regimen),
      );
    }
  },

  'caregiver@example.com': (cabinet) => {
    const bicalutamide = add(cabinet, 'Bicalutamide', { dosage: '50 mg', notes: 'Dad takes it with his coffee.' });
    for (let daysAgo = 1; daysAgo < 4; daysAgo += 1) log(cabinet, bicalutamide, daysAgo, 9, 0);
  },

  'staff@example.com': (cabinet) => {
    const letrozole = add(cabinet, 'Letrozole', { dosage: '2.5 mg', startDate: day(-300) });
    addRegimen(cabinet, 'TAC', { status: 'disabled', startDate: day(-390), endDate: day(-310) });
    for (let daysAgo = 0; daysAgo < 10; daysAgo += 1) log(cabinet, letrozole, daysAgo, 21, 0);
  },

  'breast.survivor@example.com': (cabinet) => {
    add(cabinet, 'Tamoxifen', { dosage: '20 mg', startDate: day(-400) });
  },

  'prostate.survivor@example.com': (cabinet) => {
    add(cabinet, 'Leuprolide', { status: 'disabled', startDate: day(-800), endDate: day(-200) });
  },

  /** 2,000 doses in a year, and names and notes as long as they get. */
  'long@example.com': (cabinet) => {
    const note = 'First they told me to take it at night, then in the morning, then with the other one. Ask again on Thursday. ';
    const names = medicineGroups.flatMap(({ medicines }) => medicines.slice(0, 4).map(([name]) => name));
    names.forEach((name, index) =>
      add(cabinet, name, {
        dosage: index % 2 ? 'Half a pill in the morning and a whole one at night, less on infusion days' : '10 mg',
        foodInfo: index % 3 ? 'Take with food' : 'None',
        notes: index % 4 ? null : note.repeat(8),
        status: index < 12 ? 'enabled' : 'disabled',
        startDate: day(-400 + index),
      }),
    );
    addRegimen(cabinet, 'Tucatinib, trastuzumab and capecitabine');
    const daily = cabinet.medicines.filter(({ status }) => status === 'enabled').slice(0, 6);
    for (let daysAgo = 0; cabinet.doses.length < 2000 && daysAgo < 365; daysAgo += 1) {
      daily.forEach((medicine, index) =>
        log(cabinet, medicine, daysAgo, 7 + 2 * index, 10 + index, (daysAgo + index) % 9 ? 'taken' : 'skipped'),
      );
    }
    cabinet.doses.length = Math.min(cabinet.doses.length, 2000);
  },
};

export const medicinesOf = perAccount<Cabinet>(({ identity }) => {
  const cabinet: Cabinet = { medicines: [], regimens: [], doses: [] };
  samples[identity.email]?.(cabinet);
  cabinet.doses.sort((one, other) => timeOf(other).localeCompare(timeOf(one)));
  return cabinet;
});

function add({ medicines }: Cabinet, name: string, fields: Partial<UserMedicine>): UserMedicine {
  const medicine = createMedicine(medicineNamed(name), fields);
  medicines.push(medicine);
  return medicine;
}

function addRegimen({ regimens }: Cabinet, title: string, fields: Partial<UserRegimen> = {}): UserRegimen {
  const regimen = createRegimen(searchRegimens(title)[0]?.zrve_id, fields);
  if (!regimen) throw new Error(`The catalogue has no regimen ${title}.`);
  regimens.push(regimen);
  return regimen;
}

/** What lies in the future is left out. */
function log(
  { doses }: Cabinet,
  medicine: UserMedicine,
  daysAgo: number,
  hour: number,
  minute: number,
  status: Dose['status'] = 'taken',
  regimen?: UserRegimen,
): void {
  const date = new Date();
  date.setDate(date.getDate() - daysAgo);
  date.setHours(hour, minute, 0, 0);
  if (date > new Date()) return;
  doses.push(createDose(medicine, { status, [`${status}_at`]: date.toISOString() }, regimen));
}

const day = (daysFromNow: number) => calendarDay(daysFromNow).slice(0, 10);

const ownTimeZone = () => new Intl.DateTimeFormat().resolvedOptions().timeZone;
