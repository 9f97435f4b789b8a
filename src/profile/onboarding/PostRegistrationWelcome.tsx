/*
 * Greets the person with the layout from the onboarding content and leads on from there. While the
 * content is pending it shows a loading page, and when there is none after an error, a page with a
 * retry. Next opens the diagnosis questionnaire if the content asks for it and the action exists,
 * or else InterestedInFeatures; both routes are told that this is onboarding.
 */
import { StyleSheet } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import type { InterfaceElement } from '#/content/elements/interfaceElement';
import { FlatListPageContent } from '#/content/pages/FlatListPageContent';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { FixedFooter } from '#/design/page/FixedFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { executeAction } from '#/navigation/actions/executeAction';
import { useNamedActions } from '#/navigation/appActions';
import { navigationService } from '#/navigation/navigationService';
import { diagnosisQuestionnaireAction } from '#/treatment/diagnosisQuestionnaire';

import { useOnboardingContent } from './onboardingContent';

/**
 * Stands in when the content has no layout or an empty one, so the page isn't blank.
 */
const BUILT_IN_LAYOUT: InterfaceElement[] = [
  { type: 'titleRow', key: 'title', title: 'Welcome to Zorvane', titleVariant: 'large', isCentered: true },
  { type: 'subtitleRow', key: 'text', subtitle: 'Good to have you here.', isCentered: true },
];

/** Greets somebody who has just registered, and leads on to what the app still wants to know. */
export function PostRegistrationWelcome() {
  const { data: content, isPending, isError, refetch } = useOnboardingContent();
  const questionnaire = diagnosisQuestionnaireAction(useNamedActions());
  // Spelled like the analytics property, so it can be passed in shorthand to the view and click
  // events.
  const feature_set = content?.featureSet;
  useAnalyticsViewEvent('PostRegistrationWelcome--View', { feature_set });

  function onNext() {
    logAnalyticsEvent('PostRegistrationWelcome--Click', { feature_set, button_name: 'next' });
    // Both are needed: the flag alone can't open anything when the named actions hold no such
    // questionnaire.
    if (content?.showDiagnosticQuestionnaire && questionnaire) {
      // The additional parameters end up in the route beside those of the action itself, and
      // forceUserForward travels with them to the questionnaire.
      void executeAction(questionnaire, { additionalPayloadParams: { forceUserForward: true, isOnboarding: true } });
    } else {
      void navigationService.navigateWithAction({ routeName: 'InterestedInFeatures', params: { isOnboarding: true } });
    }
  }

  if (isPending) {
    return (
      <StandardPage testID="PostRegistrationWelcomeLoader" disableScroll>
        <DefaultLoading />
      </StandardPage>
    );
  }
  // Content that is already there outweighs an error, so a failed reload doesn't replace the
  // greeting with the error page.
  if (isError && !content) {
    return (
      <StandardPage testID="PostRegistrationWelcome" disableScroll>
        <PageLoadErrorState retry={refetch} />
      </StandardPage>
    );
  }
  return (
    <StandardPage
      testID="PostRegistrationWelcome"
      disableScroll
      disableFooterPadding
      footerComponent={
        <FixedFooter
          containerStyle={styles.footer}
          primaryButtonProps={{
            buttonText: 'Next',
            testID: 'WelcomeNextButton',
            icon: 'arrow-right',
            contentStyle: styles.iconLast,
            onPress: onNext,
          }}
        />
      }
    >
      <FlatListPageContent
        content={content?.welcomeScreenLayout?.length ? content.welcomeScreenLayout : BUILT_IN_LAYOUT}
        contentContainerStyle={styles.centred}
      />
    </StandardPage>
  );
}

/**
 * The reversed row puts the arrow after the word "Next", and the growing content container centres
 * a short greeting vertically.
 */
const styles = StyleSheet.create({
  centred: { flexGrow: 1, justifyContent: 'center' },
  footer: { flexGrow: 0 },
  iconLast: { flexDirection: 'row-reverse' },
});
