import { fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '#/design/testing';
import { executeAction } from '#/navigation/actions/executeAction';

import type { InterfaceElement } from '../elements/interfaceElement';
import { PageContent } from '../pages/PageContent';
import { ActionCard } from './ActionCard';
import { BasicSmallCard } from './BasicSmallCard';
import { NavigationListCompactCard } from './NavigationListCompactCard';

jest.mock('#/navigation/actions/executeAction', () => ({ executeAction: jest.fn(async () => {}) }));

const toast = (message: string) => ({ type: 'toast', payload: { message } }) as const;
const unknown = { type: 'teleport' };
const run = () => jest.mocked(executeAction).mock.calls.map(([action]) => action);
const draw = (...content: InterfaceElement[]) => renderScreen(<PageContent content={content} />);

beforeEach(() => jest.mocked(executeAction).mockClear());

test('a small card tells its caller first, then runs both of its actions; its buttons run only their own', () => {
  const onPress = jest.fn(() => expect(run()).toEqual([]));
  const buttons = [{ text: 'Later', action: toast('Later') }];
  renderScreen(
    <BasicSmallCard
      title="News"
      buttons={buttons}
      onPress={onPress}
      action={toast('One')}
      flagControlledAction={toast('Two')}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'News' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(run()).toEqual([toast('One'), toast('Two')]);

  fireEvent.press(screen.getByRole('button', { name: 'Later' }));
  expect(run().slice(2)).toEqual([toast('Later')]);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each([
  { type: 'titleRow', title: 'Press', action: unknown, runs: [] },
  { type: 'actionCard', buttonLabel: 'Press', buttonAction: unknown, runs: [] },
  { type: 'navigationListCompactCard', title: 'Press', action: unknown, runs: [] },
  { type: 'navigationListCompactCard', title: 'Press', action: toast('Go'), isDisabled: true, runs: [] },
  { type: 'navigationListCompactCard', title: 'Press', action: toast('Go'), runs: [toast('Go')] },
  { type: 'smallCard', title: 'Press', action: unknown, runs: [unknown] },
])('a press on $type with $action', ({ runs, ...element }) => {
  draw(element);
  fireEvent.press(screen.getByText('Press'));
  expect(run()).toEqual(runs);
});

test('what the app itself gives a card takes the place of the server’s action, or comes before it', () => {
  const press = jest.fn();
  renderScreen(
    <>
      <ActionCard buttonLabel="Act" buttonOnPress={press} buttonAction={toast('Never')} />
      <NavigationListCompactCard title="Go" onPress={press} />
    </>,
  );
  fireEvent.press(screen.getByText('Act'));
  fireEvent.press(screen.getByText('Go'));
  expect(press).toHaveBeenCalledTimes(2);
  expect(run()).toEqual([]);
});

test('a full-bleed card draws icons only, a carousel its two kinds of card', () => {
  const buttons = [{ icon: 'bookmark-outline' }, { text: 'Read' }, { icon: 'share' }];
  draw(
    { type: 'fullBleedCard', title: 'Sea', buttons },
    {
      type: 'carousel',
      items: [
        { type: 'smallCard', title: 'Small' },
        { type: 'basicCard', title: 'Wide' },
      ],
    },
  );
  expect(screen.getByLabelText('bookmark outline')).toBeOnTheScreen();
  expect(screen.getByLabelText('share')).toBeOnTheScreen();
  expect(screen.queryByText('Read')).toBeNull();
  expect(screen.queryByText('Small')).toBeNull();
  expect(screen.getByText('Wide')).toBeOnTheScreen();
});
