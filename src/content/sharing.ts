import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logEvent, type EventData } from '#/analytics/events';
import { MARKETING_EVENT, marketingEventService } from '#/marketing/marketingEventService';
import { iterableService } from '#/notifications/iterableService';
import { showAlert } from '#/platform/alerts';
import { buildSettings } from '#/platform/buildSettings';
import { files } from '#/platform/files';
import { openShareSheet } from '#/platform/share';
import type { ShareAnswer } from '#/platform/share/types';

export interface TextShareContent {
  message: string;
  title: string;
  subject?: string;
}

export interface DocumentToShare {
  /** Without an extension. */
  filename: string;
  /** "data:…;base64," and the bytes. */
  fileUri: string;
}

const APP_TITLE = 'Wanted to share Zorvane with you';
const APP_MESSAGE =
  'I wanted to share this app with you -- it shows you expert information that’s personalized for a breast cancer diagnosis. It’s really helpful for treatments, clinical trials, managing symptoms, and the latest news: ';
const LINK_TITLE = 'A link from Zorvane';
const SIGNATURE = '\n\nSent with the Zorvane app - download the free app today at ';
const DEFAULT_FILENAME = 'ZRV-PDF';

const webSite = () => buildSettings.RN_WEB_SITE_URL;

export function shareApp(): Promise<ShareAnswer | null> {
  marketingEventService.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_SHARED_APP);
  logEvent('user-shareApp');
  iterableService.trackEvent('user-shareApp');
  return shareText({ title: APP_TITLE, message: APP_MESSAGE + (buildSettings.RN_APP_DOWNLOAD_URL || webSite()) });
}

export function shareNews(uri: string, category?: string): Promise<ShareAnswer | null> {
  logEvent('user-shareNews', { uri, category });
  return shareText({ title: LINK_TITLE, message: `Here's an interesting article:\n\n${uri}${SIGNATURE}${webSite()}` });
}

export function shareClinicalTrial(uri: string, trialId: string): Promise<ShareAnswer | null> {
  logEvent('user-shareClinicalTrial', { trialId });
  const message = `Here's a clinical trial I found on Zorvane:\n\n${uri}${SIGNATURE}${webSite()}`;
  return shareText({ title: 'A clinical trial from Zorvane', message });
}

export function shareWebView(uri: string): Promise<ShareAnswer | null> {
  logEvent('user-shareWebView', { uri });
  return shareText({ title: LINK_TITLE, message: `${uri}${SIGNATURE}${webSite()}` });
}

/** Shares what the "share" app action carries. Never fails. */
export async function shareAction(content: TextShareContent): Promise<void> {
  const answer = await shareText(content);
  if (answer?.dismissedAction) logAnalyticsEvent('ShareApp-ShareSheet-Cancel', {});
  else if (answer?.success) logAnalyticsEvent('ShareApp-ShareSheet-Success', { share_type: answer.message });
}

/** Null when nothing was shared. */
async function shareText(content: TextShareContent): Promise<ShareAnswer | null> {
  try {
    return await openShareSheet(content);
  } catch (error) {
    if (isCancellation(error)) {
      logAnalyticsEvent('ShareApp-ShareSheet-Cancel', {});
    } else {
      logAnalyticsEvent('ShareApp-ShareSheet-Error', {});
      trackError('Error during native share action', { error, content }, { reportToAmplitude: false });
    }
    return null;
  }
}

/** Shares a document as a temporary file. Gives its path, which the caller deletes, or null when nothing was shared. */
export async function openShareComponentBase64DataUri(
  { filename, fileUri }: DocumentToShare,
  successEvent: string,
  cancelEvent: string,
  mimeType: string,
  extension: string,
  onRetry: () => void,
  eventData?: EventData,
): Promise<string | null> {
  const path = `${files.temporaryDirectory}/${lastPathElement(filename) || DEFAULT_FILENAME}.${extension}`;
  try {
    await files.writeBase64(path, fileUri.slice(fileUri.indexOf(',') + 1));
    await openShareSheet({ type: mimeType, url: `file://${path}` });
    logEvent(successEvent, eventData);
    return path;
  } catch (error) {
    if (isCancellation(error)) logEvent(cancelEvent, eventData);
    else offerRetry(onRetry);
    await removeFile(path);
    return null;
  }
}

/** Names come from servers too: a name must not lead out of the folder for temporary files. */
function lastPathElement(name: string): string | undefined {
  return name.split(/[\\/]/).at(-1);
}

function offerRetry(onRetry: () => void): void {
  showAlert({
    title: 'Error',
    message: 'An error occurred, please try again!',
    buttons: [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Retry', onPress: onRetry },
    ],
  });
}

async function removeFile(path: string): Promise<void> {
  try {
    await files.deleteFile(path);
  } catch {
    trackError('Error during file share cleanup', { path }, { reportToAmplitude: false });
  }
}

function isCancellation(failure: unknown): boolean {
  const { error }: { error?: { message?: unknown } } = Object(failure);
  return String(failure) === 'Error: User did not share' || error?.message === 'The operation was cancelled.';
}
