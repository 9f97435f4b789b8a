import { act, renderHook } from '@testing-library/react-native';

import type { UserMedication } from '../userMedication';
import { MedicationFlowContextProvider, useMedicationFlowContext } from './medicationFlowContext';

const stored: UserMedication = { id: 1, name: 'Tamoxifen', status: 'enabled', dosage: null, startDate: '2026-03-01' };
const reminders = [{ time: '08:00:00', timeZone: 'Europe/Berlin' }];

const openFlow = () => renderHook(useMedicationFlowContext, { wrapper: MedicationFlowContextProvider }).result;

function startFlow(userMedication?: UserMedication) {
  const flow = openFlow();
  const data = { type: 'medication' as const, userMedication };
  act(() => flow.current.startFlow({ mode: 'edit', source: 'medication-details-flow', data }));
  return flow;
}

test.each([
  ['a record without a schedule', stored, {}, false],
  ['nothing', undefined, {}, false],
  [
    'a suggested schedule',
    {
      ...stored,
      scheduling: { scheduleData: { type: 'suggested' as const, id: 3 }, scheduleStartDate: null, reminders },
    },
    { reminderTimes: reminders },
    false,
  ],
  [
    'a schedule of one’s own, whose reminders a save would drop',
    { ...stored, scheduling: { scheduleData: { type: 'custom' as const, description: '' }, reminders } },
    { reminderTimes: undefined },
    true,
  ],
])('the form of %s', (_case, record, fields, hasChanges) => {
  const flow = startFlow(record);
  expect(flow.current.formData).toMatchObject({ dosage: '', startDate: record?.startDate, ...fields });
  expect(flow.current.formHasChanges).toBe(hasChanges);
});

test('steps change one field after another, and a new flow starts afresh', () => {
  const flow = startFlow(stored);
  act(() => {
    flow.current.setDosage('20 mg');
    flow.current.setDuration('2026-03-01', true, '2026-04-01');
  });
  expect(flow.current.formData).toMatchObject({ dosage: '20 mg', noLongerTaking: true, endDate: '2026-04-01' });
  expect(flow.current).toMatchObject({ formHasChanges: true, medicationName: 'Tamoxifen' });

  act(() => flow.current.resetFlow());
  expect(flow.current).toMatchObject({ mode: 'add', source: 'medication-details-flow', medicationName: '' });
  expect(flow.current.type).toBeUndefined();
  expect(flow.current.formHasChanges).toBe(false);
});
