import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '#/base/queries/queryClient';
import { renderScreen } from '#/design/testing';
import { changeLocalAppState } from '#/platform/appState/local';
import { files } from '#/platform/files';

import * as sharing from '../sharing';
import { PDFViewer } from './PDFViewer';
import { VideoView } from './VideoView';

jest.mock('#/analytics/errors');
jest.mock('#/platform/pdfView', () => ({ PdfView: 'PdfView' }));
jest.mock('../video/VideoPlayer', () => ({ __esModule: true, default: 'VideoPlayer' }));
const { trackError } = jest.requireMock('#/analytics/errors');

const pdfUri = 'https://example.com/guide.pdf';
const SHARED_FILE = '/tmp/ZRV-PDF.pdf';

const visit = (status: 'active' | 'background') => act(async () => changeLocalAppState(status));

describe('the PDF viewer', () => {
  const fetchAsBase64 = jest.spyOn(files, 'fetchAsBase64');
  const deleteFile = jest.spyOn(files, 'deleteFile').mockResolvedValue();
  const openShareSheet = jest.spyOn(sharing, 'openShareComponentBase64DataUri');

  beforeEach(() => {
    queryClient.clear();
    jest.clearAllMocks();
    fetchAsBase64.mockResolvedValue('JVBERi0=');
    openShareSheet.mockResolvedValue(SHARED_FILE);
  });

  async function shareDocument() {
    renderScreen(<PDFViewer />, { params: { pdfUri } });
    fireEvent.press(await screen.findByRole('button', { name: 'Share' }));
    await waitFor(() => expect(openShareSheet).toHaveBeenCalledTimes(1));
  }

  test('a shared file lives until the user comes back from the other app', async () => {
    await shareDocument();
    expect(openShareSheet.mock.lastCall?.[0]).toEqual({
      fileUri: 'data:application/pdf;base64,JVBERi0=',
      filename: 'ZRV-PDF',
    });
    await visit('background');
    expect(deleteFile).not.toHaveBeenCalled();
    await visit('active');
    expect(deleteFile.mock.calls).toEqual([[SHARED_FILE]]);
    await visit('active');
    expect(deleteFile).toHaveBeenCalledTimes(1);
  });

  test('or until the screen closes', async () => {
    await shareDocument();
    expect(deleteFile).not.toHaveBeenCalled();
    screen.unmount();
    expect(deleteFile.mock.calls).toEqual([[SHARED_FILE]]);
  });

  test('without an address it asks for nothing and offers another try', async () => {
    renderScreen(<PDFViewer />);
    expect(await screen.findByText('Error loading PDF. Please try again.')).toBeOnTheScreen();
    expect(fetchAsBase64).not.toHaveBeenCalled();
  });
});

test.each([
  { params: { videoId: 'abc' }, address: expect.stringMatching(/\/embed\/abc\?autoplay=1&enablejsapi=1$/) },
  { params: { videoId: 'abc', videoUrl: 'https://vimeo.com/1' }, address: 'https://vimeo.com/1' },
])('a video of $params', ({ params, address }) => {
  renderScreen(<VideoView />, { params });
  expect(screen.UNSAFE_getByType('VideoPlayer' as never).props).toEqual({ mode: 'fullscreen', videoUrl: address });
});

test('a video screen without a video reports it', () => {
  renderScreen(<VideoView />);
  expect(trackError).toHaveBeenCalledWith('FullScreenVideoPlayer component requires a videoUrl or videoId prop');
});
