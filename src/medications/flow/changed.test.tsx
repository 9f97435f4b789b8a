import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { press, requests, signIn } from '#/app/testScreens';

import { openMedicationPage } from '../testing';

test('a stored medicine takes another dosage, goes to the past with the reason, and comes back', async () => {
  await signIn();
  const read = async () => {
    const { data: body } = await apiClient.get('/user-medications');
    return body.data.find(({ name }: { name: string }) => name === 'Levothyroxine');
  };
  // The log may name it too.
  const row = `MedicationRow-medication-${(await read()).id}Button`;
  openMedicationPage('Medications');
  await press(row);
  await press('EditableField-Dosage');
  await press('Other');
  fireEvent.changeText(await screen.findByTestId('CustomDosageInput'), '60 mcg');
  await press('QuestionNextButton');
  await waitFor(async () => expect(await read()).toMatchObject({ dosage: '60 mcg', status: 'enabled' }));

  await waitFor(() => expect(screen.getByTestId('MedicationOptionsMenuButton')).toBeEnabled());
  await press('MedicationOptionsMenuButton');
  await press('Move to past medications');
  await press('Tumor responded & shrunk');
  await waitFor(async () => expect(await read()).toMatchObject({ status: 'disabled' }));
  const archived = requests.find(({ name }) => name.endsWith('/disable'));
  expect(archived?.body).toEqual({ explanation: expect.stringContaining('responded') });

  screen.unmount();
  openMedicationPage('MedicationArchived');
  await press(row);
  await press('MedicationOptionsMenuButton');
  await press('Move to current medications');
  await waitFor(async () => expect(await read()).toMatchObject({ status: 'enabled', dosage: '60 mcg' }));
});
