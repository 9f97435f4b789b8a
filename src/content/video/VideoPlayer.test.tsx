import { act, fireEvent, screen } from '@testing-library/react-native';
import { useImperativeHandle, type ReactElement } from 'react';
import { Text, View } from 'react-native';

import { renderScreen } from '#/design/testing';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { localEvents } from '#/platform/localEvents';
import type { WebViewProps } from '#/platform/webView/types';

import { InlineVideoPlayer } from './InlineVideoPlayer';
import { VideoCard } from './VideoCard';
import VideoPlayer from './VideoPlayer';

const mockScripts: string[] = [];
jest.mock('#/platform/webView', () => ({ WebView: MockWebView }));
jest.mock('#/navigation/actions/executeAction', () => ({ executeAction: jest.fn(async () => {}) }));

function MockWebView({ ref, onLoadEnd, testID }: WebViewProps) {
  useImperativeHandle(ref, () => ({ runScript: (code) => mockScripts.push(code) }));
  return <View testID={testID} {...{ onLoadEnd }} />;
}

/** What the player's frame was given to show. */
const shown = () => mockScripts.splice(0).map((code) => JSON.parse(/replace\((.*)\)$/.exec(code)?.[1] ?? ''));
const load = async () => {
  fireEvent(screen.getByTestId('VideoPlayer'), 'loadEnd');
  await act(() => jest.advanceTimersByTimeAsync(300));
};
const { navigationRef } = navigationService;
const OtherScreen = () => <Text>Elsewhere</Text>;
const draw = (element: ReactElement) => renderScreen(element, { screens: { Saved: OtherScreen, VideoView: OtherScreen } });

beforeEach(() => {
  jest.useFakeTimers();
  mockScripts.length = 0;
  localEvents.errors.length = 0;
});

test('a video without a poster plays by itself while its page is in front', async () => {
  draw(<InlineVideoPlayer video={{ videoUrl: 'https://player.vimeo.com/video/1?h=2' }} />);
  await load();
  const address = 'https://player.vimeo.com/video/1?h=2';
  expect(shown()).toEqual([address, `${address}&autoplay=1`]);
  act(() => navigationRef.navigate('Saved'));
  expect(shown()).toEqual(['about:blank']);
  act(() => navigationRef.goBack());
  expect(shown()).toEqual([`${address}&autoplay=1`]);
});

test('a poster waits for a tap, and is back when its page is', async () => {
  const video = { videoUrl: 'https://player.vimeo.com/video/1', image: { source: 'https://a.example/poster' } };
  draw(<InlineVideoPlayer video={video} />);
  expect(screen.queryByTestId('VideoPlayer')).toBeNull();
  fireEvent.press(screen.getByTestId('VideoPoster'));
  await load();
  expect(shown()).toEqual([video.videoUrl, `${video.videoUrl}?autoplay=1`]);
  act(() => navigationRef.navigate('Saved'));
  act(() => navigationRef.goBack());
  expect(screen.getByTestId('VideoPoster')).toBeOnTheScreen();
});

test('an address can’t leave the script that hands it to the page', async () => {
  const videoUrl = `https://a.example/embed/');alert('1</script>`;
  draw(<VideoPlayer mode="fullscreen" videoUrl={videoUrl} />);
  await load();
  expect(shown()).toEqual([videoUrl]);
});

test.each([undefined, 'https://videos.example/1', 'https://a.example/embed/1 2'])(
  'the link %s is reported and draws nothing',
  (videoUrl) => {
    draw(<VideoPlayer mode="inline" videoUrl={videoUrl} />);
    expect(screen.queryByTestId('VideoPlayer')).toBeNull();
    expect(localEvents.errors).toHaveLength(1);
  },
);

test.each([
  ['https://player.vimeo.com/video/1', 'Elsewhere'],
  ['javascript:alert(1)', undefined],
])('a card with the link %s runs its action and leads to %s', async (videoUrl, place) => {
  const action = { type: 'toast', payload: { message: 'Hello' } } as const;
  draw(<VideoCard testID="card" item={{ videoUrl, action, image: { source: 'https://a.example/card' } }} />);
  fireEvent.press(screen.getByTestId('card'));
  expect(executeAction).toHaveBeenLastCalledWith(action);
  expect(screen.queryByText('Elsewhere') !== null).toBe(place !== undefined);
});
