import { act, screen } from '@testing-library/react-native';
import * as fc from 'fast-check';
import { Image } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { queryClient, setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { localEvents } from '#/platform/localEvents';

import { everyKindOfElement } from '../../../demo/content/sampleElements';
import { PageContent } from '../pages/PageContent';
import { ELEMENT_KINDS } from './elementKinds';
import { getKeyWithFallback } from './getKeyWithFallback';
import type { InterfaceElement } from './interfaceElement';

jest.mock('../cards/SubtitleRow', () => ({
  SubtitleRow: ({ subtitle }: { subtitle: string }) => {
    if (subtitle === 'Broken') throw new Error('This row can not be drawn');
    return null;
  },
}));

let answer: unknown;

beforeEach(() => {
  jest.useFakeTimers();
  // React announces what a boundary catches, and elements that share a key.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(Image, 'getSize').mockImplementation(async () => ({ width: 320, height: 180 }));
  queryClient.clear();
  localEvents.errors.length = 0;
  answer = { content: [{ type: 'titleRow', title: 'From the server' }] };
  jest.spyOn(apiClient, 'request').mockImplementation(async () => answerOf(answer));
});

const settle = () => act(() => jest.advanceTimersByTimeAsync(100));
const draw = (...content: InterfaceElement[]) => renderScreen(<PageContent content={content} />);
const LAST = { type: 'titleRow', key: 'last', title: 'Still here' };

test('the sample page shows all kinds of element', () => {
  const kinds = new Set(everyKindOfElement('').map(({ type }) => type));
  expect([...kinds].sort()).toEqual([...ELEMENT_KINDS.keys()].sort());
});

test('whatever the server sends, what can be drawn is drawn', async () => {
  const samples = everyKindOfElement('http://127.0.0.1');
  const fieldNames = [...new Set(samples.flatMap(Object.keys))].filter((name) => name !== 'type');
  const fields = fc.dictionary(fc.constantFrom(...fieldNames), fc.jsonValue({ maxDepth: 3 }));
  const element = fc.tuple(fc.constantFrom(...samples), fields).map(([sample, changes]) => ({ ...sample, ...changes }));
  const sectionBody = fc.oneof(fc.jsonValue(), fc.record({ content: fc.array(element) }));

  await fc.assert(
    fc.asyncProperty(fc.array(element, { maxLength: 5 }), sectionBody, async (content, body) => {
      queryClient.clear();
      answer = body;
      const { unmount } = draw(...content, LAST);
      await settle();
      expect(screen.getByText('Still here')).toBeOnTheScreen();
      unmount();
    }),
    { numRuns: 100 },
  );
}, 60_000);

test('an element that fails to draw is left out and reported once', () => {
  const broken = { type: 'subtitleRow', subtitle: 'Broken' };
  const { unmount } = draw(broken, LAST);
  unmount();
  draw(broken, LAST);
  expect(screen.getByText('Still here')).toBeOnTheScreen();
  expect(localEvents.errors).toHaveLength(1);
});

test.each([
  ['device.pushNotificationsEnabled', false],
  ['device.pushNotificationsDisabled', true],
  ['device.anythingElse', true],
])('an element with the rule %s is shown: %s, until pushes are allowed', async (localVisibility, isShownAtFirst) => {
  draw({ ...LAST, localVisibility });
  expect(screen.queryByText('Still here') !== null).toBe(isShownAtFirst);
  await settle();
  act(() => void setQueryData(['arePushNotificationsEnabled'], true));
  await settle();
  expect(screen.queryByText('Still here') !== null).toBe(localVisibility !== 'device.pushNotificationsDisabled');
});

test.each([
  [{ type: 'basicCard', key: 12 }, 'basicCard_key_12'],
  [{ type: 'divider' }, 'divider_index_3'],
  [{ type: 'spacer', key: 0, testID: 'gap' }, 'spacer_testid_gap'],
])('the key of %j is %s', (element, key) => {
  expect(getKeyWithFallback(element, 3)).toBe(key);
});
