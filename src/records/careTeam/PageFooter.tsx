import { logAnalyticsEvent } from '#/analytics/events';
import { FixedFooter } from '#/design/page/FixedFooter';
import { useAppRoute } from '#/navigation/useAppRoute';

import type { CareTeamParams } from './CareTeam';
import { useLeaveCareTeam } from './useLeaveCareTeam';

/** The way on: with a care team, or without. */
export function PageFooter({ isTeamEmpty }: { isTeamEmpty: boolean }) {
  const { params } = useAppRoute<CareTeamParams>();
  const { isOnboarding = false, isLongitudinalJourney = false, fromShareWithCareTeam = false } = params;
  const { isLeaving, leave, returnToShare } = useLeaveCareTeam(params);

  function press(button_name: 'next' | 'done' | 'skip' | 'idk') {
    logAnalyticsEvent('CareTeam-Provider-Click', { button_name, onboarding: isOnboarding, isLongitudinalJourney });
    leave();
  }

  return (
    <FixedFooter
      showFixedFooterShadow={!isTeamEmpty}
      containerStyle={PADDING}
      primaryButtonProps={{
        buttonText: isOnboarding ? 'Next' : 'Done',
        hidden: isTeamEmpty,
        disabled: isLeaving,
        testID: 'NextButton',
        onPress: () => (fromShareWithCareTeam ? returnToShare() : press(isOnboarding ? 'next' : 'done')),
      }}
      secondaryButtonProps={{
        styleVariant: 'text',
        buttonText: isOnboarding ? 'Skip' : "I don't know my care team yet",
        hidden: !isTeamEmpty || params.disableSecondaryButton,
        disabled: isLeaving,
        testID: isOnboarding ? 'SkipButton' : 'IdkButton',
        onPress: () => press(isOnboarding ? 'skip' : 'idk'),
      }}
    />
  );
}

const PADDING = { paddingHorizontal: 16 };
