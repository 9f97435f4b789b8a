import type { MedicationDose } from '../userMedication';
import { buildDoseDays } from './doseDays';

let lastId = 0;
const dose = (time: string, fields: Partial<MedicationDose> = {}): MedicationDose => {
  const status = fields.status ?? 'taken';
  return { id: ++lastId, user_medication_id: 1, name: 'A', status, [`${status}_at`]: new Date(time).toISOString(), ...fields };
};
const ofRegimen = { treatment_name: 'CMF' };

test.each<[string, MedicationDose[], number[]]>([
  ['less than a minute apart', [dose('2026-03-08T10:00:00', ofRegimen), dose('2026-03-08T10:00:59', ofRegimen)], [1]],
  ['a minute apart', [dose('2026-03-08T10:00:00', ofRegimen), dose('2026-03-08T10:01:00', ofRegimen)], [2]],
  ['one taken, one skipped', [dose('2026-03-08T10:00:00', ofRegimen), dose('2026-03-08T10:00:01', { ...ofRegimen, status: 'skipped' })], [2]],
  ['around midnight', [dose('2026-03-07T23:59:40', ofRegimen), dose('2026-03-08T00:00:10', ofRegimen)], [1, 1]],
  ['without a regimen', [dose('2026-03-08T10:00:00'), dose('2026-03-08T10:00:01')], [2]],
  ['late in the evening, and on the day the clocks change', [dose('2026-03-07T23:50:00'), dose('2026-03-08T23:50:00')], [1, 1]],
])('doses %s', (_case, doses, entriesByDay) => {
  expect(buildDoseDays(doses).map(([, entries]) => entries.length)).toEqual(entriesByDay);
});

test('the members of a regimen stand in the order of their names, the newest day first', () => {
  const doses = [
    dose('2026-03-07T10:00:00'),
    dose('2026-03-08T10:00:00', { ...ofRegimen, name: 'B' }),
    dose('2026-03-08T10:00:05', { ...ofRegimen, name: 'A' }),
  ];
  const [[day, [group]] = ['', []]] = buildDoseDays(doses);
  expect(new Date(day).getDate()).toBe(8);
  expect(group?.kind === 'treatmentDose' && group.doses.map(({ name }) => name)).toEqual(['A', 'B']);
});
