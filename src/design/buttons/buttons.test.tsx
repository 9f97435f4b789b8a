import { fireEvent, render, screen } from '@testing-library/react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';

import { hapticService } from '../hapticService';
import { PressableText } from './PressableText';
import { PrimaryButton } from './PrimaryButton';
import { SectionButton } from './SectionButton';
import { SimpleCheckbox } from './SimpleCheckbox';
import { WrappingTextButton } from './WrappingTextButton';

jest.mock('#/analytics/events', () => ({ logAnalyticsInfoEvent: jest.fn() }));

const analytics = { featureName: 'Home' };
const haptic = jest.spyOn(hapticService, 'light');

beforeEach(() => jest.clearAllMocks());

it('gives haptic feedback and logs the click before it runs its own action', () => {
  const steps: string[] = [];
  haptic.mockImplementation(() => steps.push('haptic'));
  jest.mocked(logAnalyticsInfoEvent).mockImplementation(() => steps.push('click') > 0);
  render(
    <PrimaryButton enableHaptic analytics={analytics} testID="go" onPress={() => steps.push('own')}>
      Go
    </PrimaryButton>,
  );

  fireEvent.press(screen.getByRole('button', { name: 'Go' }));

  expect(steps).toEqual(['haptic', 'click', 'own']);
  expect(logAnalyticsInfoEvent).toHaveBeenCalledWith(analytics, 'Click', { test_id: 'go' });
});

it.each([
  ['PrimaryButton', PrimaryButton],
  ['WrappingTextButton', WrappingTextButton],
  ['PressableText', PressableText],
])('%s does nothing while disabled', (_name, AnyButton) => {
  const onPress = jest.fn();
  render(
    <AnyButton disabled analytics={analytics} onPress={onPress}>
      Go
    </AnyButton>,
  );
  fireEvent.press(screen.getByText('Go'));
  expect(onPress).not.toHaveBeenCalled();
  expect(logAnalyticsInfoEvent).not.toHaveBeenCalled();
});

it('is a check box that tells its state', () => {
  const onPress = jest.fn();
  render(<SimpleCheckbox selected accessibilityLabel="Agree" onPress={onPress} />);
  fireEvent.press(screen.getByRole('checkbox', { name: 'Agree', checked: true }));
  expect(haptic).toHaveBeenCalled();
  expect(onPress).toHaveBeenCalled();
});

it('draws a section only when there is something to read on it', () => {
  const onPress = jest.fn();
  render(<SectionButton onPress={onPress} />);
  expect(screen.toJSON()).toBeNull();

  screen.rerender(
    <SectionButton label="Records" chevronVariant="radioButton" radioButtonStatus="checked" onPress={onPress} />,
  );
  fireEvent.press(screen.getByRole('radio', { name: 'Records', checked: true }));
  expect(onPress).toHaveBeenCalledTimes(1);
});
