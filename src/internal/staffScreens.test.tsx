import { screen } from '@testing-library/react-native';

import { ROOT_SCREENS } from '#/app/screens/routes';
import { renderScreen } from '#/design/testing';
import type { RootRouteName } from '#/navigation/routeTypes';
import { useUserProfile } from '#/user/useUserProfile';

jest.mock('#/user/useUserProfile', () => ({ ...jest.requireActual('#/user/useUserProfile'), useUserProfile: jest.fn() }));

/** That one is used before anybody has signed in. */
const isForStaff = (route: string) => /^Debug|InternalTools$/.test(route);

const routes = (Object.keys(ROOT_SCREENS) as RootRouteName[]).filter(isForStaff);

const labels = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);

test.each(routes)('%s holds nothing for a patient whom a link has brought there', async (route) => {
  jest.mocked(useUserProfile).mockReturnValue({ cohorts: [] });
  const Screen = await ROOT_SCREENS[route].load();
  renderScreen(<Screen />, { route });
  expect(labels()).toEqual([expect.stringMatching(/^(Back|Close)$/)]);
  expect(screen.queryAllByRole('header').length).toBeLessThanOrEqual(1);
});

test('staff see every component', async () => {
  jest.mocked(useUserProfile).mockReturnValue({ cohorts: ['showInternalTools'] });
  const Screen = await ROOT_SCREENS.UiComponentsInternalTools.load();
  renderScreen(<Screen />, { route: 'UiComponentsInternalTools' });
  const headers = await screen.findAllByRole('header');
  expect(headers.map((header) => header.props.children.props?.children)).toEqual(
    expect.arrayContaining(['Texts', 'Buttons', 'Forms', 'Loading and errors', 'Overlays', 'Content', 'Icons']),
  );
});
