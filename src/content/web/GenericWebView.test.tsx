import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import type { WebViewProps } from '#/platform/webView/types';

import * as sharing from '../sharing';
import { GenericWebView, type GenericWebViewParams } from './GenericWebView';

jest.mock('#/navigation/actions/executeAction');
jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));
const { executeAction } = jest.requireMock('#/navigation/actions/executeAction');
const { WebView } = jest.requireMock('#/platform/webView');

const ARTICLE = 'https://example.com/article';
const backAction = { type: 'resetToHome' } as const;

const currentRoute = () => navigationService.navigationRef.getCurrentRoute()?.name;

async function openPage(params: GenericWebViewParams) {
  WebView.mockClear();
  executeAction.mockClear();
  renderScreen(<Text>Feed</Text>, { screens: { GenericWebView, Saved: () => <Text>Saved</Text> } });
  act(() => navigationService.navigationRef.navigate('GenericWebView', params));
  await act(async () => {});
}

/** The web view as the screen draws it now. */
const page = (): WebViewProps => WebView.mock.lastCall[0];

test.each([undefined, 'javascript:alert(1)', 'file:///etc/hosts', 'intent://scan'])(
  'refuses to open %p',
  async (uri) => {
    await openPage({ uri });
    expect(screen.getByText('Could not open URL')).toBeOnTheScreen();
    expect(WebView).not.toHaveBeenCalled();
    expect(screen.queryByLabelText('Loading')).toBeNull();
  },
);

test('shows a page under the app name and a PDF in the document viewer', async () => {
  await openPage({ uri: ARTICLE });
  expect(page()).toMatchObject({ source: { uri: ARTICLE }, userAgent: expect.stringMatching(/ Zorvane\/\S+ \(GenericWebView\)$/) });
  screen.unmount();

  await openPage({ uri: 'https://example.com/a guide.pdf' });
  expect(page().source).toEqual({
    uri: expect.stringMatching(/\/gview\?embedded=true&url=https%3A%2F%2Fexample.com%2Fa%20guide.pdf$/),
  });
});

test('the spinner stands until most of a page has loaded', async () => {
  await openPage({ uri: ARTICLE });
  act(() => page().onLoadProgress?.(0.6));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  act(() => page().onLoadProgress?.(0.7));
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('shares the address that was opened, wherever the reader has gone', async () => {
  const share = jest.spyOn(sharing, 'shareWebView').mockResolvedValue(null);
  await openPage({ uri: ARTICLE });
  act(() => page().onNavigate?.('https://example.com/other'));
  fireEvent.press(screen.getByTestId('ShareButton'));
  expect(share).toHaveBeenCalledWith(ARTICLE, 'none');
});

describe('the marker in an address', () => {
  const params = { uri: ARTICLE, eventToTriggerBackNavigation: 'flow-done', appActionToExecuteOnBack: backAction };

  test('runs the back action once and leaves the page once', async () => {
    await openPage(params);
    act(() => page().onNavigate?.('https://example.com/step-2'));
    expect(executeAction).not.toHaveBeenCalled();

    act(() => {
      page().onNavigate?.('https://example.com/flow-done');
      page().onNavigate?.('https://example.com/flow-done?loaded');
    });
    await waitFor(() => expect(currentRoute()).toBe('Profile'));
    expect(executeAction.mock.calls).toEqual([[backAction]]);
  });

  test('closes the page, not what the back action has opened on top of it', async () => {
    await openPage(params);
    executeAction.mockImplementation(() => navigationService.navigationRef.navigate('Saved'));
    await act(async () => page().onNavigate?.('https://example.com/flow-done'));
    expect(navigationService.navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['Profile', 'Saved']);
    executeAction.mockReset();
  });

  test('counts in an address that is never followed', async () => {
    await openPage(params);
    expect(page().mayOpen?.('https://example.com/step-2')).toBe(true);
    expect(page().mayOpen?.('mailto:somebody@example.com')).toBe(false);
    expect(currentRoute()).toBe('GenericWebView');

    act(() => void page().mayOpen?.('zorvane://flow-done'));
    await waitFor(() => expect(currentRoute()).toBe('Profile'));
  });
});

test('the header button runs the back action and leaves, without waiting for it', async () => {
  await openPage({ uri: ARTICLE, appActionToExecuteOnBack: backAction });
  executeAction.mockReturnValue(new Promise(() => {}));
  fireEvent.press(screen.getByTestId('BackButton'));
  expect(executeAction).toHaveBeenCalledWith(backAction);
  expect(currentRoute()).toBe('Profile');
});
