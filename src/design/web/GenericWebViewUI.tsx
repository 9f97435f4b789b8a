import { View } from 'react-native';

import { VirtualBottomTabBar } from '#/navigation/tabs/VirtualBottomTabBar';

import { useFooterLayout } from '../page/fixedFooterContext';
import { AnonymousGenericWebView, type AnonymousGenericWebViewProps } from './AnonymousGenericWebView';

export type GenericWebViewUIProps = AnonymousGenericWebViewProps & { fromNotificationOrDeepLink?: boolean };

/** The web page for a signed-in user: with the bottom tabs when a push or a link opened it. */
export function GenericWebViewUI({ fromNotificationOrDeepLink = false, footerComponent, ...props }: GenericWebViewUIProps) {
  const tabs = fromNotificationOrDeepLink ? <Tabs /> : undefined;
  return <AnonymousGenericWebView {...props} footerComponent={footerComponent ?? tabs} />;
}

function Tabs() {
  return (
    <View onLayout={useFooterLayout()}>
      <VirtualBottomTabBar />
    </View>
  );
}
