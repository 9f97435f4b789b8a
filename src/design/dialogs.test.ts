import { showAlert } from '#/platform/alerts';

import { confirmDiscardChanges } from './dialogs';

jest.mock('#/platform/alerts', () => ({ showAlert: jest.fn() }));

const steps: string[] = [];
const options = {
  navigation: { goBack: () => steps.push('back') },
  onPressCancel: () => steps.push('cancel'),
  onPressOk: () => steps.push('ok'),
  onNothingToDiscard: () => steps.push('nothing'),
};

beforeEach(() => {
  steps.length = 0;
  jest.clearAllMocks();
});

it('leaves a form without changes at once', () => {
  confirmDiscardChanges(false, options);
  expect(steps).toEqual(['nothing', 'back']);
  expect(showAlert).not.toHaveBeenCalled();
});

it('asks before it leaves a form with changes', () => {
  confirmDiscardChanges(true, { ...options, alertBody: '' });
  const [alert] = jest.mocked(showAlert).mock.calls[0] ?? [];
  expect(alert).toMatchObject({
    title: 'Confirm discard changes',
    message: 'Changes you made have not been saved. Discard changes?',
    cancelable: false,
  });
  expect(steps).toEqual([]);

  const [cancel, ok] = alert?.buttons ?? [];
  cancel?.onPress?.();
  ok?.onPress?.();
  expect(steps).toEqual(['cancel', 'ok', 'back']);
});
