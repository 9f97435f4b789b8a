import type { AppAction } from '../actions';
import type { Cabinet, UserMedicine } from './cabinet';

const minute = 60_000;
/** A device that was away for longer is not told of all that it missed. */
const longestAbsence = 10 * minute;

/** The reminders whose time came after the one moment and not after the other, each in the zone that it was set in. */
export function dueReminders(cabinet: Cabinet, after: number, until: number): AppAction[] {
  const due: AppAction[] = [];
  const start = Math.max(after, until - longestAbsence);
  for (let moment = (Math.floor(start / minute) + 1) * minute; moment <= until; moment += minute) {
    due.push(...remindedMedicines(cabinet).filter((medicine) => isDue(medicine, new Date(moment))).map(openReminder));
  }
  return due;
}

/** One for each medicine that has any, whatever the time. */
export const allReminders = (cabinet: Cabinet): AppAction[] => remindedMedicines(cabinet).map(openReminder);

const remindedMedicines = ({ medicines }: Cabinet) =>
  medicines.filter(({ status, scheduling }) => status === 'enabled' && scheduling?.reminders?.length);

function isDue({ scheduling }: UserMedicine, date: Date): boolean {
  return (scheduling?.reminders ?? []).some(({ time, timeZone }) => {
    // Sweden writes dates as the app does.
    const [day = '', clock] = date.toLocaleString('sv-SE', { timeZone }).split(' ');
    return clock === time && day >= (scheduling?.scheduleStartDate ?? '');
  });
}

const openReminder = ({ id }: UserMedicine): AppAction => ({
  type: 'modal',
  payload: { type: 'medication', userMedicationId: id },
});
