/*
 * Draws a question with a button for each option, where a tap logs, saves and then navigates. The
 * caller supplies the three handlers, and usePageSave runs the save and reports whether one is
 * under way. The highlighted answer is the one tapped last or, before any tap, the stored one. A
 * failed save appears as a toast and the page stays.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useAppLoading } from '#/design/feedback/appLoading';
import { ErrorToast } from '#/design/feedback/ErrorToast';
import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';
import { usePageSave } from '#/design/page/usePageSave';
import { SPACING } from '#/design/tokens/spacing';

import { OnboardingSectionButton } from './OnboardingSectionButton';
import { QuestionHeading } from './QuestionHeading';

export interface Option<Value> {
  value: Value;
  /**
   * Also the React key of the button, so labels must differ within a question.
   */
  label: string;
  subtitle?: string;
  testID?: string;
}

interface Props<Value, Saved> extends Pick<StandardPageProps, 'testID' | 'onBack' | 'standardBackBehavior'> {
  title: string;
  subtitle?: string;
  options: readonly Option<Value>[];
  /** The answer given earlier. */
  storedValue: Value | null | undefined;
  isOnboarding: boolean;
  /** Called at every tap, also while an answer is being saved. */
  logClick: (value: Value) => void;
  handleSaveValue: (value: Value) => Promise<Saved>;
  handlePostNavigation: (value: Value, saved: Saved) => unknown;
}

/** A page with one question: the tap on an answer saves it and leads on. */
export function OptionQuestion<Value extends string | boolean, Saved>(props: Props<Value, Saved>) {
  const { title, subtitle, options, storedValue, isOnboarding, ...handlersAndPage } = props;
  // What is left in page is testID, onBack and standardBackBehavior, which go to StandardPage
  // untouched.
  const { logClick, handleSaveValue, handlePostNavigation, ...page } = handlersAndPage;
  const { setAppLoading } = useAppLoading();
  const [tapped, setTapped] = useState<Value | null>(null);
  const [error, setError] = useState<string | null>(null);
  const { isSaving, saveAndGoOn } = usePageSave({
    showFailure: () => setError('There was an error, please try again'),
    failure: 'Your answer could not be saved.',
  });
  // The nullish operator matters because false is a possible answer: tapping false over a stored
  // true has to select false.
  const selected = tapped ?? storedValue;

  useEffect(() => setAppLoading(false), [setAppLoading]);

  function handleOnPress(value: Value) {
    logClick(value);
    // Clearing the error and marking the tap are part of the save callback, so they happen only
    // when usePageSave runs it; logClick has already been called by then.
    const saveTapped = () => {
      setError(null);
      setTapped(value);
      return handleSaveValue(value);
    };
    void saveAndGoOn(saveTapped, (saved) => handlePostNavigation(value, saved));
  }

  return (
    <StandardPage
      {...page}
      footerComponent={
        <ErrorToast
          message={error}
          visible={error !== null}
          duration={5000}
          onDismiss={() => setError(null)}
          wrapperStyle={styles.error}
        />
      }
    >
      <QuestionHeading title={title} subtitle={subtitle} />
      {options.map(({ value, ...option }) => (
        <OnboardingSectionButton
          key={option.label}
          {...option}
          selected={value === selected}
          loading={isSaving}
          isOnboarding={isOnboarding}
          onPress={() => handleOnPress(value)}
        />
      ))}
    </StandardPage>
  );
}

const styles = StyleSheet.create({ error: { bottom: SPACING.BASE } });
