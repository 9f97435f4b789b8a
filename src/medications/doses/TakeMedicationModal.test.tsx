import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { setQueryData } from '#/base/queries/queryClient';
import { backend, openScreen, press, requests, signIn } from '#/app/testScreens';

import { TakeMedicationModal } from './TakeMedicationModal';

const onDismiss = jest.fn();
beforeEach(() => onDismiss.mockClear());

async function remindOf(userMedicationId?: number, prepare = () => {}) {
  await signIn();
  const { data: body } = await apiClient.get('/user-medications');
  const id = userMedicationId ?? body.data[0].id;
  prepare();
  openScreen({ Home: () => <TakeMedicationModal userMedicationId={id} isVisible onDismiss={onDismiss} /> }, undefined, ['SkipMedication']);
}

test('of all that is tapped in a hurry the first counts', async () => {
  await remindOf();
  const take = await screen.findByTestId('TakeMedicationModalTake');
  const others = ['TakeMedicationModalSkip', 'TakeMedicationModalClose'].map((id) => screen.getByTestId(id));
  [take, take, ...others].forEach((button) => fireEvent.press(button));
  expect(await screen.findByText('Ondansetron was logged as taken.')).toBeOnTheScreen();
  expect(requests.filter(({ name }) => /doses$/.test(name) && name.startsWith('post'))).toHaveLength(1);
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('SkipMedication')).toBeNull();
});

test('a reminder that the list at hand lacks reads it again, and can be closed all the time', async () => {
  await remindOf(undefined, () => {
    setQueryData(['userMedications'], [], { updatedAt: 1 });
    backend.switches.fail({ path: '/user-medications', status: 500, times: 4 });
  });
  fireEvent.press(await screen.findByTestId('TakeMedicationModalClose'));
  expect(onDismiss).toHaveBeenCalledTimes(1);
  await press('Try Again');
  expect(await screen.findByText('Ondansetron reminder')).toBeOnTheScreen();
});

test('a reminder of something that is gone makes way and says so, once', async () => {
  await remindOf(99_999);
  expect(await screen.findByText(/^Sorry, we could not find the medication. Go to the Tracker/)).toBeOnTheScreen();
  await waitFor(() => expect(onDismiss).toHaveBeenCalledTimes(1));
});
