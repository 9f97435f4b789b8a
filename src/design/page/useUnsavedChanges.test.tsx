import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Pressable, Text } from 'react-native';

import { setLoggedInUserId } from '#/base/session/loggedInUser';
import { getCurrentRoute } from '#/navigation/currentRoute';
import { navigationService } from '#/navigation/navigationService';
import { openAlerts, pressAlertButton } from '#/platform/alerts/local';

import { renderScreen } from '../testing';
import { usePageSave } from './usePageSave';
import { useUnsavedChanges } from './useUnsavedChanges';

const { navigationRef } = navigationService;

let answer: { resolve: () => void; reject: (error: Error) => void };
const save = () => new Promise<void>((resolve, reject) => (answer = { resolve, reject }));

/** Stays when it has saved. */
function Page() {
  const [isChanged, setIsChanged] = useState(true);
  const { isSaving, saveAndGoOn } = usePageSave();
  useUnsavedChanges(isChanged, { isSaving });
  return (
    <Pressable onPress={() => void saveAndGoOn(save, () => setIsChanged(false))}>
      <Text>Save</Text>
    </Pressable>
  );
}

const goBack = () => act(() => navigationRef.goBack());
const press = (button: string) => act(() => pressAlertButton(button));
const shown = () => [getCurrentRoute()?.name, ...openAlerts.map(({ title }) => title)];

beforeEach(() => {
  setLoggedInUserId(1);
  renderScreen(<Text>Home</Text>, { route: 'Home', screens: { Feedback: Page, Profile: () => <Text>Profile</Text> } });
  act(() => navigationRef.navigate('Feedback'));
  fireEvent.press(screen.getByText('Save'));
  goBack();
  expect(shown()).toEqual(['Feedback', 'Still saving']);
});

test('who leaves while it is being saved is asked once', () => {
  press('Leave');
  expect(shown()).toEqual(['Home']);
});

test('who leaves when it has failed meanwhile is asked whether to discard it', async () => {
  await act(async () => answer.reject(new Error('offline')));
  press('Leave');
  expect(shown()).toEqual(['Feedback', 'Confirm discard changes']);
  press('Cancel');
  expect(shown()).toEqual(['Feedback']);

  goBack();
  press('OK');
  expect(shown()).toEqual(['Home']);
});

test('who leaves when it has been saved meanwhile is asked nothing more', async () => {
  await act(async () => answer.resolve());
  press('Leave');
  expect(shown()).toEqual(['Home']);
});

test('who tries again has the new saving in mind', async () => {
  await act(async () => answer.reject(new Error('offline')));
  fireEvent.press(screen.getByText('Save'));
  press('Leave');
  expect(shown()).toEqual(['Home']);
});
