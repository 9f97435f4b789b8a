import { startDemoBackend, type DemoBackend } from '../server';
import { signIn } from '../testClient';
import type { Cabinet, UserMedicine } from './cabinet';
import { allReminders, dueReminders } from './reminders';

let backend: DemoBackend;

beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

test('finds medicines by brand, stores them, and logs their doses', async () => {
  const person = await signIn(backend, 'new@example.com');
  const { data } = await person.get('/medications/search/zofr');
  const [found] = data as { id: number; name: string }[];
  expect(found).toMatchObject({ name: 'Ondansetron' });

  const scheduling = { scheduleData: { type: 'custom', description: '' } };
  const userMedication = { medicationId: found?.id, name: 'Ondansetron', dosage: '4 mg', notes: null };
  const added = (await person.post('/user-medications/withScheduling', { userMedication, scheduling })).data as UserMedicine;
  expect(added).toMatchObject({ status: 'enabled', dosage: '4 mg', scheduling: { reminders: null } });

  const time = new Date().toISOString();
  const taken = await person.post(`/user-medications/${added.id}/doses`, { taken_at: time });
  expect(taken.data).toMatchObject({ name: 'Ondansetron', status: 'taken', taken_at: time });
  await person.put(`/user-medications/${added.id}/disable`, { explanation: 'Tumor responded & shrunk' });
  expect((await person.get('/user-medications')).data).toMatchObject([{ id: added.id, status: 'disabled' }]);
});

test('sample data: a year of doses, at most one regimen', async () => {
  const person = await signIn(backend, 'long@example.com');
  expect((await person.get('/doses')).data).toHaveLength(2000);
});

test('reminds at the time that was set, in the zone that it was set in', () => {
  const reminders = [{ time: '08:00:00', timeZone: 'America/Los_Angeles' }];
  const scheduling = { scheduleData: { type: 'suggested', id: 1 }, scheduleStartDate: null, scheduleNumberOfCycles: null, reminders };
  const medicine = { id: 7, status: 'enabled', scheduling } as UserMedicine;
  const cabinet: Cabinet = { medicines: [medicine], regimens: [], doses: [] };
  const at = (time: string) => Date.parse(`2026-03-08T${time}Z`);
  // The clocks have changed that night.
  expect(dueReminders(cabinet, at('14:59:58'), at('15:00:01'))).toHaveLength(1);
  expect(dueReminders(cabinet, at('15:00:01'), at('15:00:59'))).toEqual([]);
  expect(dueReminders(cabinet, at('15:59:58'), at('16:00:01'))).toEqual([]);
  expect(allReminders(cabinet)).toMatchObject([{ payload: { type: 'medication', userMedicationId: 7 } }]);
});
