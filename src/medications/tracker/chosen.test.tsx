import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { format, subDays } from 'date-fns';

import { apiClient } from '#/base/api/apiClient';
import { openRoutes, press, signIn } from '#/app/testScreens';

import type { MedicationDose } from '../userMedication';
import { openMedicationPage } from '../testing';
import { doseTime } from './doseDays';

test('the log holds what was chosen: medicine, regimen and time, also after a correction', async () => {
  await signIn();
  const readLog = async () => (await apiClient.get<{ data: MedicationDose[] }>('/doses')).data.data;
  const before = (await readLog()).map(({ id }) => id);
  const yesterday = format(subDays(new Date(), 1), 'yyyy-MM-dd');
  const logged = async () =>
    (await readLog())
      .filter(({ id }) => !before.includes(id))
      .map((dose) => [format(new Date(doseTime(dose)), 'yyyy-MM-dd HH:mm'), dose.status, dose.treatment_name, dose.name].join(' '))
      .sort();
  async function save(time: string | undefined, button: string) {
    if (time) {
      await press('DateTimePickerButton');
      fireEvent(screen.getByLabelText('Date'), 'change', { target: { value: `${yesterday}T${time}` } });
      await press('DateTimePickerPickerConfirmButton');
    }
    await press(button);
    await waitFor(() => expect(openRoutes()).toEqual(['Medications']));
  }

  openMedicationPage('Medications');
  fireEvent.press(await screen.findByLabelText('Take Levothyroxine'));
  await save('23:51', 'TakeMedicationButton');
  expect(await logged()).toEqual([`${yesterday} 23:51 taken  Levothyroxine`]);
  fireEvent.press(await screen.findByLabelText('Options for Levothyroxine, 11:51 PM'));
  await press('DoseOptionsSkip');
  await save('23:52', 'Other reasons');
  fireEvent.press(await screen.findByLabelText('Options for Levothyroxine, 11:52 PM'));
  await press('DoseOptionsTake');
  await save('23:54', 'TakeMedicationButton');
  expect(await logged()).toEqual([`${yesterday} 23:54 taken  Levothyroxine`]);

  fireEvent.press(await screen.findByLabelText('Take CMF'));
  fireEvent.press(await screen.findByLabelText('Cyclophosphamide'));
  fireEvent.press(screen.getByLabelText('Methotrexate'));
  await save('23:53', 'TakeMedicationButton');
  expect((await logged()).slice(0, -1)).toEqual(['Cyclophosphamide', 'Methotrexate'].map((name) => `${yesterday} 23:53 taken CMF ${name}`));
  fireEvent.press(await screen.findByLabelText('Options for CMF, 11:53 PM'));
  await press('DoseOptionsSkip');
  fireEvent.press(await screen.findByLabelText('Methotrexate'));
  await save(undefined, 'Other reasons');
  expect((await logged()).slice(0, -1)).toEqual([`${yesterday} 23:53 skipped CMF Cyclophosphamide`]);
});
