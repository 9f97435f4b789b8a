import type { Api, SignedInCall } from '../api';
import { idFrom, listOf, number, oneOf, optional, read, record, text, type Check } from '../input';
import { notFound, Refusal } from '../refusal';
import {
  createDose,
  createMedicine,
  createRegimen,
  findInCabinet,
  timeOf,
  type Cabinet,
  type Dose,
  type Scheduling,
  type UserMedicine,
  type UserRegimen,
} from './cabinet';
import { findMedicine, medicinePage, recommendedFor, searchMedicines, searchRegimens } from './catalogue';
import { medicinesOf } from './sampleMedicines';

/** As in "2026-03-31". */
const day: Check<string> = (value): value is string =>
  text(value) && /^\d{4}-\d{2}-\d{2}$/.test(value) && !Number.isNaN(Date.parse(value));

const moment: Check<string> = (value): value is string =>
  text(value) && value.includes('T') && !Number.isNaN(Date.parse(value));

const timeZone: Check<string> = (value): value is string => {
  try {
    return text(value) && Boolean(new Intl.DateTimeFormat('en', { timeZone: value }));
  } catch {
    return false;
  }
};

const reminder: Check<{ time: string; timeZone: string }> = (value): value is { time: string; timeZone: string } =>
  record(value) && text(value.time) && /^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/.test(value.time) && timeZone(value.timeZone);

const scheduleData: Check<Scheduling['scheduleData']> = (value): value is Scheduling['scheduleData'] =>
  record(value) && (value.type === 'suggested' ? number(value.id) : value.type === 'custom' && text(value.description));

const commonFields = {
  status: optional(oneOf('enabled', 'disabled')),
  notes: optional(text),
  startDate: optional(day),
  endDate: optional(day),
};
const medicineFields = { ...commonFields, dosage: optional(text), foodInfo: optional(text) };

/** Medicines, regimens, the log of doses, and the catalogue that people search. */
export function medicationRoutes(api: Api): void {
  api.get('/medications/search/:text', ({ params }) => ({ data: searchMedicines(params.text ?? '') }));
  api.get('/treatments/search/:text', ({ params }) => ({ data: searchRegimens(params.text ?? '') }));
  api.get('/medications-search/recommended', ({ profile }) => ({ results: recommendedFor(profile.disease) }));
  api.get('/content-pages/byMedication/:id', ({ params }) => {
    const content = medicinePage(idFrom(params.id));
    if (!content) throw notFound('page');
    if (content === 'failing') throw new Refusal(503, 'This page isn’t available right now.');
    return { data: { content } };
  });

  api.get('/user-medications', ({ account }) => ({ data: medicinesOf(account).medicines }));
  api.post('/user-medications', ({ account, body }) => ({ data: addMedicine(medicinesOf(account), body) }));
  api.post('/user-medications/withScheduling', ({ account, body }) => ({
    data: addScheduledMedicine(medicinesOf(account), body),
  }));
  api.put('/user-medications/:id', ({ body, ...call }) => ({
    data: Object.assign(medicineIn(call), changesIn(body, medicineFields)),
  }));
  api.put('/user-medications/withScheduling/:id', ({ account, params, body }) => ({
    data: changeScheduledMedicine(medicinesOf(account), idFrom(params.id), body),
  }));
  api.put('/user-medications/:id/disable', ({ body, ...call }) => {
    read(body, { explanation: text });
    return { data: Object.assign(medicineIn(call), { status: 'disabled' }) };
  });
  api.put('/user-medications/:id/enable', (call) => ({ data: Object.assign(medicineIn(call), { status: 'enabled' }) }));
  api.delete('/user-medications/:id', ({ account, params }) =>
    remove(medicinesOf(account).medicines, idFrom(params.id), 'medicine'),
  );

  api.get('/user-treatments', ({ account }) => ({ data: medicinesOf(account).regimens }));
  api.post('/user-treatments', ({ account, body }) => {
    const userTreatment = addRegimen(medicinesOf(account), body);
    return { data: { userTreatment, userMedications: userTreatment.UserMedications } };
  });
  api.put('/user-treatments/:id', ({ account, params, body }) => ({
    data: changeRegimen(medicinesOf(account), idFrom(params.id), body),
  }));
  api.put('/user-treatments/:id/disable', ({ account, params, body }) => {
    read(body, { explanation: text });
    return { data: changeRegimen(medicinesOf(account), idFrom(params.id), { status: 'disabled' }) };
  });
  api.put('/user-treatments/:id/enable', ({ account, params }) => ({
    data: changeRegimen(medicinesOf(account), idFrom(params.id), { status: 'enabled' }),
  }));
  api.delete('/user-treatments/:id', ({ account, params }) =>
    remove(medicinesOf(account).regimens, idFrom(params.id), 'regimen'),
  );

  api.get('/doses', ({ account }) => ({ data: medicinesOf(account).doses }));
  api.post('/user-medications/:id/doses', ({ body, ...call }) => {
    const { taken_at, ...regimen } = read(body, { taken_at: moment, user_treatment_id: optional(number) });
    return { data: logDose(call, regimen.user_treatment_id, { status: 'taken', taken_at }) };
  });
  api.post('/user-medications/:id/doses/skip', ({ body, ...call }) => {
    const fields = { skipped_at: moment, reason: text, user_treatment_id: optional(number) };
    const { user_treatment_id, ...skip } = read(body, fields);
    return { data: logDose(call, user_treatment_id, { status: 'skipped', ...skip }) };
  });
  api.put('/doses/:id/take', ({ account, params, body }) => {
    const { taken_at } = read(body, { taken_at: moment });
    return { data: changeDose(medicinesOf(account), params.id, { status: 'taken', taken_at, skipped_at: null, reason: undefined }) };
  });
  api.put('/doses/:id/skip', ({ account, params, body }) => {
    const skip = read(body, { skipped_at: moment, reason: text });
    return { data: changeDose(medicinesOf(account), params.id, { status: 'skipped', taken_at: null, ...skip }) };
  });
  api.delete('/doses/:id', ({ account, params }) => remove(medicinesOf(account).doses, idFrom(params.id), 'dose'));
}

function addMedicine({ medicines }: Cabinet, body: unknown, scheduling?: Scheduling): UserMedicine {
  const { medicationId, medication_id } = read(body, { medicationId: optional(number), medication_id: optional(number) });
  const catalogued = findMedicine(medicationId ?? medication_id);
  if (!catalogued) throw new Refusal(400, 'The catalogue has no such medicine.');
  const medicine = createMedicine(catalogued, { ...read(body, medicineFields), scheduling });
  medicines.unshift(medicine);
  return medicine;
}

/** The journey stores medicines and regimens too, with the same bodies. */
export function addScheduledMedicine(cabinet: Cabinet, body: unknown): UserMedicine {
  const { userMedication } = read(body, { userMedication: record });
  return addMedicine(cabinet, userMedication, schedulingIn(body));
}

export function changeScheduledMedicine(cabinet: Cabinet, id: number, body: unknown): UserMedicine {
  const { userMedication } = read(body, { userMedication: record });
  const changes = { ...changesIn(userMedication, medicineFields), scheduling: schedulingIn(body) };
  const { medicine } = findInCabinet(cabinet, id);
  if (!medicine) throw notFound('medicine');
  return Object.assign(medicine, changes);
}

export function addRegimen({ regimens }: Cabinet, body: unknown): UserRegimen {
  const { treatment_zrve_id } = read(body, { treatment_zrve_id: number });
  const regimen = createRegimen(treatment_zrve_id, read(body, commonFields));
  if (!regimen) throw new Refusal(400, 'The catalogue has no such regimen.');
  regimens.unshift(regimen);
  return regimen;
}

export function changeRegimen({ regimens }: Cabinet, id: number, body: unknown): UserRegimen {
  const regimen = regimens.find((one) => one.id === id);
  if (!regimen) throw notFound('regimen');
  return Object.assign(regimen, changesIn(body, commonFields));
}

type OwnCall = Pick<SignedInCall, 'account' | 'params'>;

function medicineIn({ account, params }: OwnCall): UserMedicine {
  const { medicine } = findInCabinet(medicinesOf(account), idFrom(params.id));
  if (!medicine) throw notFound('medicine');
  return medicine;
}

function logDose(call: OwnCall, regimenId: number | undefined, fields: Pick<Dose, 'status'> & Partial<Dose>): Dose {
  const cabinet = medicinesOf(call.account);
  const medicine = medicineIn(call);
  const { regimen } = findInCabinet(cabinet, medicine.id);
  if (regimenId !== undefined && regimenId !== regimen?.id) {
    throw new Refusal(400, 'The medicine does not belong to this regimen.');
  }
  const dose = createDose(medicine, fields, regimenId === undefined ? undefined : regimen);
  cabinet.doses.push(dose);
  sortDoses(cabinet);
  return dose;
}

function changeDose(cabinet: Cabinet, id: string | undefined, changes: Partial<Dose>): Dose {
  const dose = cabinet.doses.find((one) => one.id === idFrom(id));
  if (!dose) throw notFound('dose');
  Object.assign(dose, changes);
  sortDoses(cabinet);
  return dose;
}

function sortDoses({ doses }: Cabinet): void {
  doses.sort((one, other) => timeOf(other).localeCompare(timeOf(one)));
}

/** An absent field stays as it is; null empties it. */
function changesIn(body: unknown, fields: Record<string, Check<unknown>>): Record<string, unknown> {
  const emptied = Object.keys(fields).filter((name) => name !== 'status' && record(body) && body[name] === null);
  return { ...read(body, fields), ...Object.fromEntries(emptied.map((name) => [name, null])) };
}

/** Without a schedule, the medicine has none. */
function schedulingIn(body: unknown): Scheduling | undefined {
  const { scheduling } = read(body, { scheduling: optional(record) });
  if (!scheduling) return undefined;
  const given = read(scheduling, {
    scheduleData,
    scheduleStartDate: optional(day),
    scheduleNumberOfCycles: optional(number),
    reminders: optional(listOf(reminder)),
  });
  return { scheduleStartDate: null, scheduleNumberOfCycles: null, reminders: null, ...given };
}

function remove(items: { id: number }[], id: number, what: string): void {
  const index = items.findIndex((item) => item.id === id);
  if (index < 0) throw notFound(what);
  items.splice(index, 1);
}
