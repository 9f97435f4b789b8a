import { act, renderHook } from '@testing-library/react-native';

import { AppContexts } from '../testing';
import { useModal } from './modalContext';
import { displayModalAsync, dismissModalAsync, modalService, type ModalRequest, type RoutesState } from './modalService';

const moodTracker: ModalRequest = { type: 'moodTracker' };
const medication: ModalRequest = { type: 'medication', userMedicationId: 7 };

const current = () => renderHook(() => useModal().modal, { wrapper: AppContexts }).result;

const stack = (...routes: RoutesState['routes']): RoutesState => ({ type: 'stack', index: routes.length - 1, routes });

test('modals are shown first in, first out, the same one twice if asked twice', async () => {
  const waiting = displayModalAsync(medication);
  const modal = current();
  await act(() => waiting);
  act(() => modalService.displayModal(medication));
  expect(modal.current).toMatchObject({ ...medication, id: 1 });

  await act(() => dismissModalAsync());
  expect(modal.current).toMatchObject({ ...medication, id: 2 });
  await act(() => dismissModalAsync());
  expect(modal.current).toBeUndefined();
});

test('a type dismisses the first modal of that type, wherever it stands', () => {
  const modal = current();
  act(() => [medication, moodTracker, medication].forEach((request) => modalService.displayModal(request)));
  act(() => modalService.dismissModal('moodTracker'));
  act(() => modalService.dismissModal('shareWithCareTeam'));
  expect(modal.current).toMatchObject({ id: 1 });
  act(() => modalService.dismissModal());
  expect(modal.current).toMatchObject({ ...medication, id: 3 });
});

test.each([
  { where: 'on top of a stack', state: stack({ name: 'Home' }, { name: 'QuestionnairePage' }), isHeld: true },
  { where: 'covered in a stack', state: stack({ name: 'QuestionnairePage' }, { name: 'Home' }), isHeld: true },
  {
    where: 'in the selected tab',
    state: stack({ name: 'Tabs', state: { type: 'tab', index: 1, routes: [{ name: 'Home' }, { name: 'QuestionnairePage' }] } }),
    isHeld: true,
  },
  {
    where: 'in another tab',
    state: stack({ name: 'Tabs', state: { type: 'tab', index: 0, routes: [{ name: 'Home' }, { name: 'QuestionnairePage' }] } }),
    isHeld: false,
  },
  { where: 'nowhere', state: stack({ name: 'Home' }), isHeld: false },
])('a held-back modal with its route $where', ({ state, isHeld }) => {
  const modal = current();
  modalService.queueModal(medication, ['Home']);
  modalService.queueModal(moodTracker, ['QuestionnairePage']);
  act(() => modalService.checkAndTriggerQueuedModal());
  expect(modal.current).toBeUndefined();

  act(() => modalService.checkAndTriggerQueuedModal(state));
  expect(modal.current?.type).toBe(isHeld ? undefined : 'moodTracker');

  modalService.clearQueuedModal();
  act(() => modalService.checkAndTriggerQueuedModal(stack()));
  expect(modal.current?.type).toBe(isHeld ? undefined : 'moodTracker');
});
