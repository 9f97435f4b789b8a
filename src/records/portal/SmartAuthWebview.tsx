import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { refetchQueries } from '#/base/queries/queryClient';
import { currentSession } from '#/base/session/cognitoSession';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { useAppRoute } from '#/navigation/useAppRoute';
import type { WebViewMessage } from '#/platform/webView/types';

import { isFromBackend } from '../signature/signaturePage';
import { WaitingWebView } from '../WaitingWebView';
import { authorizationPage, launchPage, type IdentifiedPage } from './portals';

export interface SmartAuthWebviewParams {
  issuer?: string | null;
  /** Set by those who come back to try again. */
  resetAuth?: boolean;
}

/** What the backend's pages report. */
interface SmartAuthMessage {
  eventType?: string;
  /** With "retry-no-user-id". */
  code?: string;
  errorMessage?: string;
}

type OutcomeScreen = 'SmartAuthSuccess' | 'SmartAuthDenied' | 'SmartAuthTimedOut' | 'SmartAuthUnknownError';

const OUTCOMES = new Map<string | undefined, { event: string; screen: OutcomeScreen }>([
  ['authorization-success', { event: 'user-smartAuthSuccess', screen: 'SmartAuthSuccess' }],
  ['authorization-denied', { event: 'user-smartAuthDenied', screen: 'SmartAuthDenied' }],
  ['authorization-expired', { event: 'user-smartAuthExpired', screen: 'SmartAuthTimedOut' }],
  ['authorization-error', { event: 'user-smartAuthError', screen: 'SmartAuthUnknownError' }],
]);

/** The patient portal of a hospital, in which people allow us to read their records. */
export function SmartAuthWebview() {
  const { issuer = null } = useAppRoute<SmartAuthWebviewParams>().params;
  const { goBack, isFocused: isInFront, navigate } = useNavigation();
  const [page, setPage] = useState<IdentifiedPage & { visit: number }>();
  const isOpen = useRef(false);

  function end(screen: OutcomeScreen) {
    isOpen.current = false;
    navigate(screen);
  }

  /** Whoever has left meanwhile stays where they are, and begins anew on coming back. */
  function failToOpen() {
    if (isInFront()) end('SmartAuthUnknownError');
    else isOpen.current = false;
  }

  /** The session is read each time: a page that is open stays as it is when it changes. */
  async function open(createPage: (session: Awaited<ReturnType<typeof currentSession>>) => IdentifiedPage) {
    try {
      const next = createPage(await currentSession());
      setPage((last) => ({ ...next, visit: (last?.visit ?? 0) + 1 }));
    } catch (error) {
      trackError(error);
      failToOpen();
    }
  }

  // Whoever comes back from an outcome begins anew.
  const launch = useEffectEvent(() => {
    if (isOpen.current) return;
    isOpen.current = true;
    void open((session) => launchPage(issuer, session));
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) launch();
  }, [isFocused]);

  function answer({ text, pageAddress }: WebViewMessage) {
    const message = isFromBackend(pageAddress) && isOpen.current && readMessage(text);
    if (!message) return;
    const { eventType, code = '', errorMessage = '' } = message;
    if (eventType === 'retry-no-user-id') return void open((session) => authorizationPage(code, session));

    if (eventType === 'authorization-success') void refetchQueries(['userProfile']);
    const outcome = OUTCOMES.get(eventType);
    if (outcome) logEvent(outcome.event, { issuer });
    else logEvent('user-smartAuthUnknownResult', { eventType, issuer });
    if (eventType === 'authorization-error') trackError(`Smart Auth error: ${errorMessage}`);
    end(outcome?.screen ?? 'SmartAuthUnknownError');
  }

  function leave() {
    logEvent('user-backFromSmartAuthWebview', { issuer });
    goBack();
  }

  return (
    <StandardPage
      testID="SmartAuthWebview"
      onBack={leave}
      headerStyle={styles.header}
      disableScroll
      disableTopPadding
      disableHorizontalPadding
    >
      {page ? (
        <WaitingWebView
          key={page.visit}
          source={{ uri: page.uri, headers: page.headers }}
          scalesPageToFit={false}
          onMessage={answer}
          onLoadError={failToOpen}
        />
      ) : (
        <LoadingOverlay visible />
      )}
    </StandardPage>
  );
}

function readMessage(text: string): SmartAuthMessage | undefined {
  try {
    return Object(JSON.parse(text));
  } catch {
    return undefined;
  }
}

const styles = StyleSheet.create({ header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING } });
