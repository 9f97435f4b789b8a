import { useEffect, useEffectEvent, useState } from 'react';

import { useModal } from '#/design/modal/modalContext';
import { isRecord } from '#/navigation/actions/dataDrivenAction';
import { useCurrentRoute } from '#/navigation/currentRoute';

import { ApiDrivenModal } from './ApiDrivenModal';
import { GlobalModal } from './GlobalModal';
import type { ModalPageKey } from './useApiDrivenModal';

/** The pages that the server may put a modal in front of, by their route. */
const PAGES = new Map<string | undefined, ModalPageKey>([
  ['Home', 'Home'],
  ['ClinicalTrials', 'ClinicalTrials'],
  ['YourTreatmentPath', 'TreatmentPath'],
]);

/** What comes meanwhile waits until the page is closed. */
const QUIET_ROUTES: readonly (string | undefined)[] = [
  // Nothing interrupts those who are on their way in.
  undefined,
  'AuthLoading',
  'PostRegistrationWelcome',
  // The answer to a reminder leads to these, and away from what was begun there.
  'SkipMedication',
  'SymptomsModal',
];

/**
 * Decides which modal lies over the screens. The server's come first: the app's own wait until it has been asked for one,
 * and the question for the day's mood gives way to it. Lives as long as the navigation container.
 */
export function ModalManager() {
  const route = useCurrentRoute((current) => current);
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
      {mayDrawAppModal ? <GlobalModal currentRoute={route?.name} /> : null}
    </>
  );
}
