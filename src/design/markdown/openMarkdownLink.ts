import { CommonActions } from '@react-navigation/native';

import { canOpenURL, openURL } from '#/navigation/openURL';
import { navigationService } from '#/navigation/navigationService';

const phoneSchemes = ['tel:', 'mailto:', 'sms:'];

const openWithPhone = async (href: string) => {
  if (!phoneSchemes.some((scheme) => href.startsWith(scheme)) || !(await canOpenURL(href))) return false;
  await openURL(href);
  return true;
};

/** Calls, mails and messages go to the phone when it can open them; every other link opens inside the app. */
export const openMarkdownLink = async (href = '') => {
  const isOpen = await openWithPhone(href).catch(() => false);
  if (!isOpen) await navigationService.navigateWithAction(CommonActions.navigate('GenericWebView', { uri: href }));
};
