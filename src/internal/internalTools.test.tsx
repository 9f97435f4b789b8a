import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { AppContexts } from '#/design/testing';
import { buildSettings } from '#/platform/buildSettings';
import { useUserProfile } from '#/user/useUserProfile';

import { DebugButtonNonProductionOnly, InternalTools } from './internalTools';

jest.mock('#/user/useUserProfile');

const { RN_RELEASE_TYPE } = buildSettings;
afterAll(() => Object.assign(buildSettings, { RN_RELEASE_TYPE }));

test.each([
  ['production', { cohorts: [] }, []],
  ['production', {}, []],
  ['production', { cohorts: ['showInternalTools'] }, ['Tools']],
  ['alpha', {}, ['Tools', 'Debug']],
  ['', {}, ['Tools', 'Debug']],
])('release type "%s", profile %j', (releaseType, profile, texts) => {
  Object.assign(buildSettings, { RN_RELEASE_TYPE: releaseType });
  jest.mocked(useUserProfile).mockReturnValue(profile);
  render(
    <>
      <InternalTools>
        <Text>Tools</Text>
      </InternalTools>
      <DebugButtonNonProductionOnly onPress={() => {}} />
    </>,
    { wrapper: AppContexts },
  );
  expect(screen.queryAllByText(/^(Tools|Debug)$/).map((text) => text.props.children)).toEqual(texts);
});
