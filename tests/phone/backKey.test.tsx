import { act, render } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';

jest.mock('#/base/appVersion', () => ({ getAppVersion: () => '1.0.0' }));

test('the back key asks what is open, and not the page below', async () => {
  const { LockedSheet } = await import('#/design/modal/LockedSheet');
  const { BackKey } = await import('#/design/page/BackKey');
  const { ThemeProvider } = await import('#/design/theme');
  const heard: string[] = [];
  const hear = (name: string) => () => heard.push(name) > 0;
  render(
    <ThemeProvider>
      <LockedSheet onBackKey={hear('sheet')} testID="Sheet">
        <Text>Sheet</Text>
      </LockedSheet>
      <BackKey answer={hear('page')} />
    </ThemeProvider>,
  );
  act(() => void DeviceEventEmitter.emit('hardwareBackPress'));
  expect(heard).toEqual(['sheet']);
});
