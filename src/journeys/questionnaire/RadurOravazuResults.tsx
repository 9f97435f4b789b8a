import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useAsyncEffect } from '#/base/useAsyncEffect';
import { NavigationListCompactCard } from '#/content/cards/NavigationListCompactCard';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { isRecord, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { logPostQuestionnaireEvent } from './questionnaireEvents';
import { questionnaireService } from './questionnaireService';

/** The app's advice on the symptoms that the surveys ask about. */
const ADVICE = new Map([
  ['aching_joints', { target: 'muscle-joint-pain', title: 'Aching Joints' }],
  ['hot_flashes', { target: 'hot-flashes', title: 'Hot Flashes' }],
  ['fatigue', { target: 'fatigue', title: 'Fatigue' }],
  ['anxiety', { target: 'anxiety', title: 'Anxiety' }],
  ['sad', { target: 'depression', title: 'Depression' }],
  ['vaginal_dryness', { target: 'vaginal-dryness', title: 'Vaginal Dryness' }],
]);

/** How long after each survey the next one comes. */
const INTERVALS = new Map([
  ['JHT0', 'two weeks'],
  ['JHT1', 'two weeks'],
  ['JHT2', 'four weeks'],
  ['JHT3', 'four weeks'],
]);

const ON_SYMPTOMS =
  'Your clinical team will be notified of the symptoms you reported. Please click HERE if you would like to see information about how to manage the symptom(s) you reported.';

/** Ends a symptom survey of the partner institution, with advice on what was reported. */
export function RadurOravazuResults() {
  const { questionnaireName = '', isSurvey = false } = useAppRoute<{ questionnaireName: string; isSurvey: boolean }>()
    .params;
  const [symptoms, setSymptoms] = useState<string[]>([]);
  const page = symptoms.length > 0 ? 'SymptomPage' : 'NoSymptomPage';
  const interval = INTERVALS.get(questionnaireName);

  useAsyncEffect(
    async (isCurrent) => {
      try {
        const reported = await fetchReportedSymptoms(questionnaireName);
        if (!isCurrent()) return;
        logEvent(`JHPRO-${reported.length > 0 ? 'SymptomPage' : 'NoSymptomPage'}-View`, {
          questionnaire_name: questionnaireName,
        });
        setSymptoms(reported);
      } catch (error) {
        if (!isCurrent()) return;
        logResultEvent('Result', 'Error');
        trackError(error);
      }
    },
    [questionnaireName],
  );

  function logResultEvent(component: string, action: string, details: object = {}) {
    const eventData = { result_type: 'symptom_management', ...details };
    logPostQuestionnaireEvent(component, action, questionnaireName, { isSurvey, eventData });
  }

  function finish() {
    logEvent(`JHPRO-${page}-Click`, { questionnaire_name: questionnaireName, button_name: 'done' });
    logResultEvent('Result', 'Click', { button_name: 'done' });
    void navigationService.resetToHome();
  }

  return (
    <StandardPage testID="RadurOravazuResults" contentContainerStyle={styles.page}>
      <TitleLarge>Survey Completed</TitleLarge>
      <BodyLarge>
        {[
          'Thank you for completing this survey!',
          symptoms.length > 0 && ON_SYMPTOMS,
          'Please contact your clinical team if you have any concerns about how you are feeling.',
          interval && `You will receive notification to complete your next survey in about ${interval}.`,
        ]
          .filter(Boolean)
          .join(' ')}
      </BodyLarge>
      {symptoms.length > 0 ? (
        <Advice symptoms={symptoms} onPress={(card_name) => logResultEvent('ResultCard', 'Click', { card_name })} />
      ) : null}
      <PrimaryButton onPress={finish} testID="RadurOravazuResultsDoneButton">
        Done
      </PrimaryButton>
    </StandardPage>
  );
}

function Advice({ symptoms, onPress }: { symptoms: string[]; onPress: (title: string) => void }) {
  return (
    <View>
      <TitleLarge>Symptom Management</TitleLarge>
      <BodyLarge>Recommendations to help ease symptoms</BodyLarge>
      {symptoms.map((symptom) => {
        const advice = ADVICE.get(symptom);
        return advice ? (
          <NavigationListCompactCard
            key={`NavigationListCompactCard-${symptom}`}
            testID={`NavigationListCompactCard-${symptom}`}
            title={advice.title}
            onPress={() => onPress(advice.title)}
            action={openAdvice(advice)}
          />
        ) : null;
      })}
    </View>
  );
}

function openAdvice({ target, title }: { target: string; title: string }): DataDrivenAction {
  const analyticsPageName = `Content-${title.replace(' ', '')}`;
  return { type: 'navigate', payload: { routeName: 'StaticContent', params: { target, analyticsPageName } } };
}

async function fetchReportedSymptoms(questionnaireName: string): Promise<string[]> {
  const { action } = await questionnaireService.getState(questionnaireName);
  const results = action.type === 'done' && isRecord(action.payload) ? action.payload : {};
  return Object.keys({ ...Object(results.badSymptoms), ...Object(results.newSymptoms) });
}

const styles = StyleSheet.create({ page: { gap: SPACING.BASE } });
