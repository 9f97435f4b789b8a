import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { useModal } from '#/design/modal/modalContext';
import { isRecord } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';

import { ApiDrivenModal } from './ApiDrivenModal';
import { ClosedSheetShield } from './ClosedSheetShield';
import { GlobalModal } from './GlobalModal';
import type { ModalPageKey } from './useApiDrivenModal';

/** The pages that the server may put a modal in front of, by their route. */
const PAGES = new Map<string | undefined, ModalPageKey>([
  ['Home', 'Home'],
  ['ClinicalTrials', 'ClinicalTrials'],
  ['YourTreatmentPath', 'TreatmentPath'],
]);

/** Nothing interrupts those who are on their way in. */
const QUIET_ROUTES: readonly (string | undefined)[] = ['AuthLoading', 'PostRegistrationWelcome', undefined];

/**
 * Decides which modal lies over the screens. The server's come first: the app's own wait until it has been asked for one,
 * and the question for the day's mood gives way to it. Lives as long as the navigation container.
 */
export function ModalManager() {
  const route = useSyncExternalStore(followRoute, getCurrentRoute, getCurrentRoute);
  const [isCheckComplete, setIsCheckComplete] = useState(false);
  const [isPageModalShown, setIsPageModalShown] = useState(false);
  const { modal, dismissModal } = useModal();

  const isCompeting = isPageModalShown && modal?.type === 'moodTracker';
  const giveWay = useEffectEvent(() => dismissModal(modal));
  useEffect(() => {
    if (isCompeting) giveWay();
  }, [isCompeting, modal?.id]);

  const isOnboarding = isRecord(route?.params) && route.params.isOnboarding === true;
  if (isOnboarding || QUIET_ROUTES.includes(route?.name)) return null;

  const pageKey = PAGES.get(route?.name);
  const mayDrawAppModal = !pageKey || (isCheckComplete && !isCompeting);
  return (
    <>
      {pageKey ? (
        <ApiDrivenModal
          pageKey={pageKey}
          onVisibilityChange={setIsPageModalShown}
          onCheckComplete={() => setIsCheckComplete(true)}
        />
      ) : null}
      <ClosedSheetShield isSheetShown={isPageModalShown || (mayDrawAppModal && modal !== undefined)} />
      {mayDrawAppModal ? <GlobalModal currentRoute={route?.name} /> : null}
    </>
  );
}

function followRoute(onChange: () => void) {
  return navigationService.navigationRef.addListener('state', onChange);
}

function getCurrentRoute() {
  const { navigationRef } = navigationService;
  return navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
}
