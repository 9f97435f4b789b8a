import { fireEvent, screen } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { backend, press, signIn } from '#/app/testScreens';

import { openMedicationPage } from '../testing';

test('a dosage that can’t be stored makes way for the stored one', async () => {
  await signIn();
  const { data: body } = await apiClient.get('/user-medications');
  const { id } = body.data.find(({ name }: { name: string }) => name === 'Levothyroxine');
  openMedicationPage('MedicationDetail', { mode: 'edit', userMedicationId: id });
  await press('50 mcg');
  fireEvent.changeText(await screen.findByTestId('MedicationsTextEntryInput'), '75 mcg');
  backend.switches.fail({ path: '/user-medications/*', method: 'PUT', status: 500, times: 4 });
  await press('MedicationsTextEntrySave');
  expect(await screen.findByText('75 mcg')).toBeOnTheScreen();
  expect(await screen.findByText('50 mcg')).toBeOnTheScreen();
});
