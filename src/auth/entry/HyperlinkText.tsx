/*
 * Renders a piece of text as a link that opens either in a web view screen of the app or outside
 * it, after logging a click event if a name for one was given.
 */
import { useNavigation } from '@react-navigation/native';
import type { StyleProp, TextStyle } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { openURL } from '#/navigation/openURL';

interface HyperlinkTextProps {
  children: string;
  url: string;
  /** In a page of the app; else in the phone's browser. */
  openInApp?: boolean;
  /**
   * Has an effect only together with openInApp, as it is passed to the web view screen alone.
   */
  allowSave?: boolean;
  clickEventName?: string;
  clickEventData?: EventData;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** A link inside a text. */
export function HyperlinkText({ children, url, openInApp, allowSave, style, testID, ...event }: HyperlinkTextProps) {
  const { colors } = useAppTheme();
  const { navigate } = useNavigation();

  function open() {
    if (event.clickEventName) logAnalyticsEvent(event.clickEventName, event.clickEventData);
    // Navigation goes to a screen of the stack, which a native modal would cover. A link inside a
    // modal needs another way to show its page.
    if (openInApp) navigate('GenericWebView', { uri: url, allowShare: false, allowSave });
    else openURL(url).catch(trackError);
  }

  return (
    <Text accessibilityRole="link" testID={testID} onPress={open} style={[{ fontWeight: '700', color: colors.primary }, style]}>
      {children}
    </Text>
  );
}
