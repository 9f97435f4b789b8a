import { VirtualBottomTabBar } from '#/navigation/tabs/VirtualBottomTabBar';

import { AnonymousGenericWebView, type AnonymousGenericWebViewProps } from './AnonymousGenericWebView';

export type GenericWebViewUIProps = AnonymousGenericWebViewProps & { fromNotificationOrDeepLink?: boolean };

/** The web page for a signed-in user: with the bottom tabs when a push or a link opened it. */
export function GenericWebViewUI({ fromNotificationOrDeepLink = false, footerComponent, ...props }: GenericWebViewUIProps) {
  const tabs = fromNotificationOrDeepLink ? <VirtualBottomTabBar /> : undefined;
  return <AnonymousGenericWebView {...props} footerComponent={footerComponent ?? tabs} />;
}
