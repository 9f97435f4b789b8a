import { draw, touch } from './screen';

import type { ReactNode } from 'react';
import { Modal, Pressable, ScrollView, Text } from 'react-native';

/** Touches on what the app's root holds, as the phone's own renderer deals with them. */

jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');
jest.unmock('react-native/Libraries/Components/View/View');
jest.unmock('react-native/Libraries/Components/View/ViewNativeComponent');
jest.unmock('react-native/Libraries/Modal/Modal');
jest.unmock('react-native/Libraries/NativeComponent/NativeComponentRegistry');
jest.unmock('react-native/Libraries/ReactNative/RendererProxy');
jest.unmock('react-native/Libraries/Text/Text');
jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  __esModule: true,
  default: { linkRootNode: () => ({}), measure() {} },
}));

const pressed: string[] = [];

async function drawApp(content: ReactNode) {
  const { GestureRoot } = await import('#/app/GestureRoot');
  await draw(<GestureRoot>{content}</GestureRoot>);
}

const button = (name: string) => (
  <Pressable key={name} testID={name} onPress={() => pressed.push(name)}>
    <Text testID={`${name} text`}>{name}</Text>
  </Pressable>
);

beforeEach(() => void pressed.splice(0));

test('a button is pressed as often as it is touched, on its text or beside it', async () => {
  await drawApp(button('More'));
  await touch('More text', 1000);
  await touch('More', 200);
  expect(pressed).toEqual(['More', 'More']);
});

test('the second of two quick taps does not take back a tick, on the box or on its text', async () => {
  const row = (isTicked: boolean) => (
    <Pressable testID="row" onPress={() => pressed.push('row')}>
      <Pressable accessibilityRole="checkbox" aria-checked={isTicked} />
    </Pressable>
  );
  await drawApp(row(false));
  await touch('row', 1000);
  await drawApp(row(true));
  await touch('row', 200);
  expect(pressed).toEqual(['row']);
  await touch('row', 700);
  expect(pressed).toEqual(['row', 'row']);
});

test.each([
  ['the next card', button('Second')],
  ['a framework’s modal', <Modal key="modal" visible>{button('Second')}</Modal>],
])('the second of two quick taps does not press %s', async (_what, next) => {
  await drawApp(button('First'));
  await touch('First text', 1000);
  await drawApp(next);
  await touch('Second text', 300);
  expect(pressed).toEqual(['First']);
  await touch('Second text', 700);
  expect(pressed).toEqual(['First', 'Second']);
});

test('after a flick, which the phone takes over, a tap counts at once', async () => {
  await drawApp(<ScrollView>{button('First')}{button('Second')}</ScrollView>);
  await touch('First', 1000, 'topTouchCancel');
  await touch('Second', 200);
  expect(pressed).toEqual(['Second']);
});

test('what has opened can be pressed, and the page again when it has closed', async () => {
  const { LayerHost } = await import('#/design/modal/LayerHost');
  const { Cover } = await import('#/design/modal/Cover');
  const drawPage = (isOpen: boolean) =>
    drawApp(
      <LayerHost>
        {button('Page')}
        {isOpen ? <Cover>{button('Menu')}</Cover> : null}
      </LayerHost>,
    );
  await drawPage(true);
  await touch('Menu', 1000);
  await drawPage(false);
  await touch('Page', 1000);
  expect(pressed).toEqual(['Menu', 'Page']);
});
