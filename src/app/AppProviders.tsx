import { SafeAreaProviderCompat } from '@react-navigation/elements';
import type { PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { PersistedQueryProvider } from '#/base/queries/PersistedQueryProvider';
import { CommunityProvider } from '#/community/communityContext';
import { ConfirmProfileModalProvider } from '#/community/confirmProfileModal';
import { MessageInputProvider, MessageInputTextProvider } from '#/community/messageInput';
import { AppErrorContextProvider, useAppErrorMessageContextProviderValue } from '#/design/feedback/appErrorMessage';
import { AppLoadingContextProvider, useAppLoadingContextProviderValue } from '#/design/feedback/appLoading';
import { ErrorBoundary } from '#/design/feedback/ErrorBoundary';
import { SharedDropDownContextProvider, useSharedDropDownProviderValue } from '#/design/forms/sharedDropDown';
import { ModalContextProvider, useModalContextProviderValue } from '#/design/modal/modalContext';
import { AutoScrollContextProvider, useAutoScrollContextProviderValue } from '#/design/page/autoScroll';
import { FABProvider } from '#/design/page/fab';
import { FixedFooterContextProvider, useFixedFooterContextProviderValue } from '#/design/page/fixedFooterContext';
import {
  ProgressCircleAnimationContextProvider,
  useProgressCircleAnimationContextProviderValue,
} from '#/design/page/progressCircleAnimation';
import { ThemeProvider } from '#/design/theme';
import { ToastContextProvider, useToastContextProviderValue } from '#/design/toast/toastContext';
import { TooltipContextProvider, useTooltipContextProviderValue } from '#/design/tooltip/tooltipContext';
import { InternalToolsContextProvider } from '#/internal/internalTools';
import { MedicationFlowContextProvider } from '#/medications/flow/medicationFlowContext';
import { AppDrawerStatusContextProvider, useAppDrawerStatusContextValue } from '#/navigation/appDrawerStatus';
import { FocusedRouteContextProvider, useFocusedRouteProviderValue } from '#/navigation/focusedRoute';
import {
  SelectedInstitutionsContextProvider,
  useSelectedInstitutionsContextProviderValue,
} from '#/records/selectedInstitutions';
import {
  CancerSelectionContextProvider,
  useCancerSelectionContextProviderValue,
} from '#/treatment/cancerSelection/cancerSelectionContext';

import { GestureRoot } from './GestureRoot';
import { NetworkConnectivityCheck } from './NetworkConnectivityCheck';

/**
 * Everything that screens share. The shared values are made once and watched by those who need them: a toast or a focused
 * route redraws its readers, not the tree.
 */
export function AppProviders({ children }: PropsWithChildren) {
  return (
    <ErrorBoundary>
      <PersistedQueryProvider>
        {/* Without measures to begin with, a browser would draw nothing at first. */}
        <SafeAreaProvider initialMetrics={SafeAreaProviderCompat.initialMetrics}>
          {/* Around the theme's provider, which draws the sheets and boxes over all screens. */}
          <GestureRoot>
            <ThemeProvider>
              <PageProviders>
                <HostProviders>
                  <NetworkConnectivityCheck />
                  <CommunityProviders>
                    <FlowProviders>{children}</FlowProviders>
                  </CommunityProviders>
                </HostProviders>
              </PageProviders>
            </ThemeProvider>
          </GestureRoot>
        </SafeAreaProvider>
      </PersistedQueryProvider>
    </ErrorBoundary>
  );
}

/** What pages tell the frame around them. */
function PageProviders({ children }: PropsWithChildren) {
  return (
    <FocusedRouteContextProvider value={useFocusedRouteProviderValue()}>
      <AppDrawerStatusContextProvider value={useAppDrawerStatusContextValue()}>
        <FABProvider>
          <FixedFooterContextProvider value={useFixedFooterContextProviderValue()}>
            <ProgressCircleAnimationContextProvider value={useProgressCircleAnimationContextProviderValue()}>
              {children}
            </ProgressCircleAnimationContextProvider>
          </FixedFooterContextProvider>
        </FABProvider>
      </AppDrawerStatusContextProvider>
    </FocusedRouteContextProvider>
  );
}

/** What lies over every screen. Code outside screens reaches it too, as soon as these have mounted. */
function HostProviders({ children }: PropsWithChildren) {
  return (
    <AppErrorContextProvider value={useAppErrorMessageContextProviderValue()}>
      <AppLoadingContextProvider value={useAppLoadingContextProviderValue()}>
        <ToastContextProvider value={useToastContextProviderValue()}>
          <ModalContextProvider value={useModalContextProviderValue()}>{children}</ModalContextProvider>
        </ToastContextProvider>
      </AppLoadingContextProvider>
    </AppErrorContextProvider>
  );
}

function CommunityProviders({ children }: PropsWithChildren) {
  return (
    <CommunityProvider>
      <MessageInputProvider>
        <MessageInputTextProvider>
          <ConfirmProfileModalProvider>{children}</ConfirmProfileModalProvider>
        </MessageInputTextProvider>
      </MessageInputProvider>
    </CommunityProvider>
  );
}

/** What the screens of a flow hand on to one another. */
function FlowProviders({ children }: PropsWithChildren) {
  return (
    <MedicationFlowContextProvider>
      <TooltipContextProvider value={useTooltipContextProviderValue()}>
        <SharedDropDownContextProvider value={useSharedDropDownProviderValue()}>
          <SelectedInstitutionsContextProvider value={useSelectedInstitutionsContextProviderValue()}>
            <AutoScrollContextProvider value={useAutoScrollContextProviderValue()}>
              <InternalToolsContextProvider>
                <CancerSelectionContextProvider value={useCancerSelectionContextProviderValue()}>
                  {children}
                </CancerSelectionContextProvider>
              </InternalToolsContextProvider>
            </AutoScrollContextProvider>
          </SelectedInstitutionsContextProvider>
        </SharedDropDownContextProvider>
      </TooltipContextProvider>
    </MedicationFlowContextProvider>
  );
}
