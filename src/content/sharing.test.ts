import { openShareComponentBase64DataUri, shareAction, shareWebView } from '#/content/sharing';
import { openEmail } from '#/navigation/email';
import { showAlert } from '#/platform/alerts';
import { files } from '#/platform/files';
import { linkOpener } from '#/platform/linkOpener';
import { localEvents } from '#/platform/localEvents';
import { openShareSheet } from '#/platform/share';

jest.mock('#/platform/share', () => ({ openShareSheet: jest.fn() }));
jest.mock('#/platform/alerts', () => ({ showAlert: jest.fn() }));

const openSheet = jest.mocked(openShareSheet);
const eventNames = () => localEvents.events.map(({ name }) => name);

beforeEach(() => {
  for (const list of [localEvents.events, localEvents.errors, localEvents.breadcrumbs]) list.length = 0;
  jest.clearAllMocks();
});

test('signs a shared link', async () => {
  openSheet.mockResolvedValue({ success: true });
  await shareWebView('https://example.com/a');
  expect(openSheet).toHaveBeenCalledWith({
    title: 'A link from Zorvane',
    message: expect.stringMatching(/^https:\/\/example.com\/a\n\nSent with the Zorvane app - .*http/),
  });
});

test.each([
  [() => openSheet.mockResolvedValue({ success: true, message: 'mail' }), 'ShareApp-ShareSheet-Success', 0],
  [() => openSheet.mockResolvedValue({ success: false, dismissedAction: true }), 'ShareApp-ShareSheet-Cancel', 0],
  [() => openSheet.mockRejectedValue(new Error('User did not share')), 'ShareApp-ShareSheet-Cancel', 0],
  [() => openSheet.mockRejectedValue({ error: { message: 'The operation was cancelled.' } }), 'ShareApp-ShareSheet-Cancel', 0],
  [() => openSheet.mockRejectedValue(new Error('broken')), 'ShareApp-ShareSheet-Error', 1],
])('tells how a share ended (%#)', async (end, event, reports) => {
  end();
  await shareAction({ title: '', message: 'hello', subject: '' });
  expect(eventNames()).toEqual([event]);
  expect(localEvents.errors).toHaveLength(reports);
});

const shareFile = (filename: string, retry = () => {}) =>
  openShareComponentBase64DataUri(
    { filename, fileUri: `data:application/pdf;base64,${btoa('%PDF')}` },
    'shared',
    'cancelled',
    'application/pdf',
    'pdf',
    retry,
  );

test.each([
  ['SymptomsReport_3-5-24', '/tmp/SymptomsReport_3-5-24.pdf'],
  ['../../databases/secrets', '/tmp/secrets.pdf'],
  ['..\\secrets', '/tmp/secrets.pdf'],
  ['folder/', '/tmp/ZRV-PDF.pdf'],
])('shares %s as a temporary file', async (filename, path) => {
  openSheet.mockResolvedValue({ success: true });
  expect(await shareFile(filename)).toBe(path);
  expect(openSheet).toHaveBeenCalledWith({ type: 'application/pdf', url: `file://${path}` });
  await files.deleteFile(path);
});

test('removes a file that was not shared, and offers another try after a failure', async () => {
  const deleteFile = jest.spyOn(files, 'deleteFile');
  openSheet.mockRejectedValueOnce(new Error('User did not share'));
  expect(await shareFile('a')).toBe(null);
  expect(eventNames()).toEqual(['cancelled']);
  expect(showAlert).not.toHaveBeenCalled();

  const retry = jest.fn();
  openSheet.mockRejectedValueOnce(new Error('broken'));
  expect(await shareFile('a', retry)).toBe(null);
  jest.mocked(showAlert).mock.calls[0]?.[0].buttons?.find(({ text }) => text === 'Retry')?.onPress?.();
  expect(retry).toHaveBeenCalled();
  expect(deleteFile).toHaveBeenCalledTimes(2);
});

test('writes an e-mail, and keeps to itself what about', async () => {
  const openURL = jest.spyOn(linkOpener, 'openURL').mockResolvedValue();
  await openEmail();
  await openEmail({ toEmail: 'a b@example.com,c@example.com', subject: 'My results?', body: 'one\ntwo' });
  expect(openURL.mock.calls.flat()).toEqual([
    'mailto:?subject=&body=',
    'mailto:a%20b@example.com,c@example.com?subject=My%20results%3F&body=one%0D%0Atwo',
  ]);

  jest.spyOn(linkOpener, 'canOpenURL').mockResolvedValue(false);
  expect(await openEmail({ subject: 'My results?' })).toBe(false);
  expect(showAlert).toHaveBeenCalledWith(expect.objectContaining({ message: 'mailto:?subject=My%20results%3F&body=' }));
  expect(JSON.stringify(localEvents)).not.toContain('results');
});
