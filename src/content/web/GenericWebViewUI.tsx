import { View } from 'react-native';

import { useFooterLayout } from '#/design/page/fixedFooterContext';

import { VirtualBottomTabBar } from './VirtualBottomTabBar';
import { AnonymousGenericWebView, type AnonymousGenericWebViewProps } from './AnonymousGenericWebView';

export interface GenericWebViewUIProps extends AnonymousGenericWebViewProps {
  fromNotificationOrDeepLink?: boolean;
}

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
