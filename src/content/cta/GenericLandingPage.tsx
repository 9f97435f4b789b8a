import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { runAction } from '../elements/runAction';
import { landingPageParams } from './landingPageParams';

/** A result or an offer on a page of its own. All of it comes with the route. */
export function GenericLandingPage() {
  const { featureName = 'GenericLandingPage', componentName = '', ...page } = landingPageParams(useAppRoute().params) ?? {};
  const eventData = { feature_name: featureName, component_name: componentName };
  useAnalyticsViewEvent('View', eventData);

  /** A button that leads nowhere leads home. */
  const press = (buttonName: string, action?: DataDrivenAction) => () => {
    logAnalyticsEvent('Click', { ...eventData, button_name: buttonName });
    if (isDataDrivenAction(action)) runAction(action);
    else void navigationService.resetToHome();
  };

  return (
    <ConfirmationInterstitial
      {...page}
      testID="GenericLandingPage"
      titleText={page.title}
      primaryButtonOnPress={press(page.primaryButtonText ?? 'primary', page.primaryButtonAction)}
      secondaryButtonOnPress={press(page.secondaryButtonText ?? 'secondary', page.secondaryButtonAction)}
      closeButtonOnPress={press('cancel', page.closeButtonAction)}
    />
  );
}
