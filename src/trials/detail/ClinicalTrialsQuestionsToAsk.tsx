import { StyleSheet } from 'react-native';

import { CardNextButton } from '#/design/buttons/CardNextButton';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { DeprecatedH3, LegacyLargeTitle } from '#/design/typography';

import { useTrialSection } from './sections';
import { TrialMissing } from './TrialMissing';

const QUESTIONS = [
  'Which phase is this trial in? Does it look at how safe the drug is, or at how well it works?',
  'How does the drug work, and why could it be right for my kind of cancer?',
  'What is known so far about its results in people with my cancer?',
  'Is the trial only for my type of cancer, or for all types?',
  'How have people felt who were given the drug, and which side effects did they have?',
  'How much of the cost is paid by my insurance or by the sponsor of the study?',
];

/** For the talk with the care team. */
export function ClinicalTrialsQuestionsToAsk() {
  const { item, openNextSection } = useTrialSection();
  if (!item) return <TrialMissing testID="ClinicalTrialsQuestionsToAsk" />;
  return (
    <StandardPage testID="ClinicalTrialsQuestionsToAsk" standardBackBehavior disableTopPadding>
      <LegacyLargeTitle role="heading">Questions to ask</LegacyLargeTitle>
      {QUESTIONS.map((question) => (
        <DeprecatedH3 key={question} style={styles.question}>{`• ${question}`}</DeprecatedH3>
      ))}
      <CardNextButton onPress={openNextSection} style={styles.next} testID="ClinicalTrialsNextSection">
        Eligibility
      </CardNextButton>
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  question: { marginTop: SPACING.TINY },
  next: { marginTop: SPACING.BASE },
});
