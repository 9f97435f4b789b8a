/*
 * Lets the person tick interests and, on Next, stores and sends them while push notifications are
 * being settled. The ticks live in component state that starts from the onboarding cache. Moving
 * on doesn't depend on the request: goOn is handed to enablePushNotifications, and is also called
 * when that fails. It then opens CareTeam or PersonalizationLoader, depending on the onboarding
 * content.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { refetchQueries } from '#/base/queries/queryClient';
import { useAppLoading } from '#/design/feedback/appLoading';
import { QuestionTitle } from '#/design/markdown/QuestionTitle';
import { NextFooter } from '#/design/page/NextFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { usePageSave } from '#/design/page/usePageSave';
import { ProgressBar } from '#/design/ProgressBar';
import { BodyMedium } from '#/design/typography';
import { CheckboxGroup } from '#/journeys/answers/CheckboxGroup';
import { handleNotificationsPermissionsNextAction } from '#/notifications/notificationsPermission';
import { enablePushNotifications } from '#/notifications/pushPermission';

import {
  INTERESTED_IN_FEATURE_KEYS,
  INTERESTED_IN_FEATURE_LABELS,
  isInterestedInFeatureKey,
} from './interestedInFeatureKeys';
import { useOnboardingContent, useSetInterestedInFeatures } from './onboardingContent';
import { OnboardingDataMmkvCache } from './onboardingDataStore';

/**
 * Shown when the onboarding content has no list of its own, or an empty one.
 */
const BUILT_IN_FEATURES = INTERESTED_IN_FEATURE_KEYS.map((key) => ({ key, label: INTERESTED_IN_FEATURE_LABELS[key] }));

/** Asks what the person wants to see, and whether the app may send notifications about it. */
export function InterestedInFeatures() {
  const { data: content, isLoading } = useOnboardingContent();
  const store = new OnboardingDataMmkvCache();
  // Passed as a function, so the cached keys are read for the first render only and later ticks
  // aren't overwritten.
  const [selectedKeys, setSelectedKeys] = useState(() => store.getChosenInterestedInFeatureKeys() ?? []);
  const [error, setError] = useState<string | null>(null);
  const { mutateAsync: sendInterests } = useSetInterestedInFeatures();
  // This is a function rather than a value, so goOn learns whether the page has focus at the
  // moment it runs, not at the last render.
  const { isFocused } = useNavigation();
  const { isSaving, saveAndGoOn } = usePageSave({
    report: (error) => trackError('An error occurred while saving interested in features', { error }),
    // The page leads on whatever becomes of it.
    showFailure: () => {},
    failure: 'Your interests could not be saved.',
  });
  const isBusy = isLoading || isSaving;
  useAnalyticsViewEvent('InterestedInFeatures--View');
  useLoadingOverlayWhile(isLoading);

  function toggle(key: string) {
    // An unknown key is reported and leaves the selection as it is. Known keys keep the order of
    // tapping: a, b, then a again leaves just b.
    if (!isInterestedInFeatureKey(key)) trackError('Invalid interested in feature key', { key });
    else if (selectedKeys.includes(key)) setSelectedKeys(selectedKeys.filter((selected) => selected !== key));
    else setSelectedKeys([...selectedKeys, key]);
  }

  function pressNext() {
    logAnalyticsEvent('InterestedInFeatures--Click', { button_name: 'next', feature_keys: selectedKeys });
    // Stops before anything is stored, sent or asked; the click has been logged by then, with an
    // empty list.
    if (selectedKeys.length === 0) {
      setError('Please select at least one option');
      return;
    }
    setError(null);
    const save = () => {
      // The next page waits for the answers to these two; this one leads there as soon as notifications are settled.
      void enablePushNotifications(goOn).catch((cause) => {
        trackError(cause);
        return goOn();
      });
      // Written in the same synchronous run that starts the request, so the local copy doesn't
      // wait for the backend to accept the answer.
      store.setValue('chosenInterestedInFeatureKeys', selectedKeys);
      return sendInterests(selectedKeys);
    };
    // The callback for going on is empty because goOn does the navigating; doing it here as well
    // would lead on twice.
    void saveAndGoOn(save, () => {});
  }

  async function goOn() {
    void refetchQueries(['arePushNotificationsEnabled']);
    // Settling notifications can take a while. Somebody who has left the page by then must not be
    // pulled on from wherever they are.
    if (!isFocused()) return;
    await handleNotificationsPermissionsNextAction({
      routeName: content?.showCareTeam ? 'CareTeam' : 'PersonalizationLoader',
      params: { isOnboarding: true },
    });
  }

  return (
    <StandardPage
      testID="InterestedInFeatures"
      enableHeaderPadding
      disableTopPadding
      progressBar={<ProgressBar type="determinate" progress={0.8} />}
      footerComponent={<NextFooter loading={isBusy} error={error} setError={setError} onPress={pressNext} />}
    >
      <QuestionTitle testID="QuestionTitleText">What are you most interested in right now?</QuestionTitle>
      <BodyMedium testID="QuestionSubheaderText">
        This will help us tailor content and notifications to your needs. Select all that apply.
      </BodyMedium>
      <View style={styles.options}>
        <CheckboxGroup
          items={content?.interestedInFeatures?.length ? content.interestedInFeatures : BUILT_IN_FEATURES}
          selectedKeys={selectedKeys}
          onSelect={toggle}
          itemRootTestID="MultiSelectCheckboxOption"
          pendingQuery={isBusy}
        />
      </View>
    </StandardPage>
  );
}

/** Without a page of its own to wait on, loading is shown over the whole app. */
function useLoadingOverlayWhile(isLoading: boolean) {
  const { setAppLoading } = useAppLoading();
  useEffect(() => {
    setAppLoading(isLoading);
    // The loading state belongs to the whole app, so it has to be cleared when the page goes away
    // in the middle of loading; otherwise it would outlast the page.
    return () => setAppLoading(false);
  }, [isLoading, setAppLoading]);
}

const styles = StyleSheet.create({ options: { marginTop: 32 } });
