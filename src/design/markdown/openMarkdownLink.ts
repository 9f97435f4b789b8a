import { CommonActions } from '@react-navigation/native';

import { navigationService } from '#/navigation/navigationService';
import { canOpenURL, openURL } from '#/navigation/openURL';

const phoneSchemes = ['tel:', 'mailto:', 'sms:'];

async function openWithPhone(href: string) {
  if (!phoneSchemes.some((scheme) => href.startsWith(scheme)) || !(await canOpenURL(href))) return false;
  await openURL(href);
  return true;
}

/** Calls, mails and messages go to the phone when it can open them; every other link opens inside the app. */
export async function openMarkdownLink(href = '') {
  const isOpen = await openWithPhone(href).catch(() => false);
  if (!isOpen) await navigationService.navigateWithAction(CommonActions.navigate('GenericWebView', { uri: href }));
}
