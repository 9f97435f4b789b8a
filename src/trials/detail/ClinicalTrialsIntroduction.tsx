import { StyleSheet, View } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { DeprecatedH2, DeprecatedH3, LegacyLargeTitle } from '#/design/typography';

/** How the list of trials comes about. */
export function ClinicalTrialsIntroduction() {
  return (
    <StandardPage testID="ClinicalTrialsIntro" standardBackBehavior disableTopPadding>
      <LegacyLargeTitle role="heading">About Your Personalized Clinical Trials</LegacyLargeTitle>
      <DeprecatedH3>
        In a clinical trial, people help to find out whether a new way to prevent, detect or treat an illness is safe and does
        good. Every treatment that is in use today has been through such trials: without the people who take part, there would
        be no better ones tomorrow.
      </DeprecatedH3>
      <SubSection title="How are your clinical trials filtered?">
        We go by your answers to the questions in the app, such as your HER2 and ER/PR status and whether your treatment has
        begun. More filters that work by themselves are on their way. If you miss one, please tell us.
      </SubSection>
      <SubSection title="What are the phases of clinical trials?">
        Trials take place one phase after the other, and each phase has questions of its own: first how much of a drug is
        safe, then whether it works, then whether it is better than what is in use, and at last how people fare with it over
        the years. The phase of a trial tells you how much is known already, and what the trial is to find out.
      </SubSection>
    </StandardPage>
  );
}

function SubSection({ title, children }: { title: string; children: string }) {
  return (
    <View style={styles.section}>
      <DeprecatedH2 role="heading">{title}</DeprecatedH2>
      <DeprecatedH3>{children}</DeprecatedH3>
    </View>
  );
}

const styles = StyleSheet.create({ section: { marginTop: SPACING.BASE } });
