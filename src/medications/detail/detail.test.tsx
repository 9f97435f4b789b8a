import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { backend, press, signIn } from '#/app/testScreens';

import { openMedicationPage } from '../testing';
import type { UserMedication } from '../userMedication';

async function read(): Promise<UserMedication> {
  const { data: body } = await apiClient.get('/user-medications');
  return body.data.find(({ name }: UserMedication) => name === 'Levothyroxine');
}

async function change(before: string, after: string) {
  await press(before);
  fireEvent.changeText(await screen.findByTestId('MedicationsTextEntryInput'), after);
  await press('MedicationsTextEntrySave');
}

beforeEach(async () => {
  await signIn();
  openMedicationPage('MedicationDetail', { mode: 'edit', userMedicationId: (await read()).id });
  backend.switches.fail({ path: '/user-medications/*', method: 'PUT', status: 500, times: 4 });
});

test('a dosage that can’t be stored makes way for the stored one', async () => {
  await change('50 mcg', '75 mcg');
  expect(await screen.findByText('75 mcg')).toBeOnTheScreen();
  expect(await screen.findByText('50 mcg')).toBeOnTheScreen();
});

test('a dosage that can’t be stored goes with what is changed meanwhile', async () => {
  await change('50 mcg', '75 mcg');
  await change('With a full glass of water, half an hour before breakfast.', 'With tea');
  await waitFor(async () => expect(await read()).toMatchObject({ dosage: '75 mcg', notes: 'With tea' }));
  expect(screen.getByText('75 mcg')).toBeOnTheScreen();
});
