import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { showAlert } from '#/platform/alerts';
import { messaging } from '#/platform/messaging';

import { canOpenURL, openURL } from './openURL';

export interface EmailOptions {
  toEmail?: string;
  subject?: string;
  body?: string;
}

/** Opens the e-mail composer. Answers whether it could be opened; where not, the person can copy the texts. */
export async function openEmail(options: EmailOptions = {}): Promise<boolean> {
  const address = mailAddress(options);
  // Neither this trail nor a report tells what the person writes about.
  addSentryBreadcrumb({ message: 'Attempting to open mailto URL' });
  try {
    if (await canOpenURL(address)) {
      await openURL(address);
      return true;
    }
  } catch {
    trackError('The e-mail composer could not be opened.');
  }
  messaging.trackEvent('error-EmailNotSupportedOnDevice', {});
  showAlert({ title: 'Unable to send an email from this device', message: address });
  return false;
}

function mailAddress({ toEmail = '', subject = '', body = '' }: EmailOptions): string {
  const recipient = encodeURIComponent(toEmail).replace(/%40/g, '@').replace(/%2C/g, ',');
  const lines = body.replace(/\r?\n/g, '\r\n');
  return `mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(lines)}`;
}
