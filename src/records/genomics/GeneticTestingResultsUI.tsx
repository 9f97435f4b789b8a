import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { Cluster } from '#/content/cards/Cluster';
import { NavigationListCompactCard } from '#/content/cards/NavigationListCompactCard';
import { MarkdownCollapsibleText } from '#/design/markdown/MarkdownCollapsibleText';
import { SectionedMarkdown } from '#/design/markdown/SectionedMarkdown';
import { TitleMedium, TitleSmall } from '#/design/typography';

import type { GeneticTestingResult } from './geneticTestingResult';
import { WHAT_IS_GENETIC_TESTING_CARD } from './whatIsGeneticTestingCard';

/** What the answers have come to, and the ways to get tested. */
export function GeneticTestingResultsUI({
  statusText,
  statusColor,
  statusDescriptionMarkdown = '',
  labOfferCard,
  disclaimerMarkdown,
  referenceMarkdown = '',
}: Omit<GeneticTestingResult, 'originalResult'>) {
  return (
    <View style={styles.page}>
      <View accessible accessibilityRole="header" style={styles.status}>
        <TitleSmall style={styles.bold}>Status:</TitleSmall>
        <TitleMedium style={[styles.bold, styles.verdict, Boolean(statusColor) && { color: statusColor }]}>
          {statusText}
        </TitleMedium>
      </View>
      {statusDescriptionMarkdown ? <MarkdownCollapsibleText fullText={statusDescriptionMarkdown} /> : null}
      <View>
        {WHAT_IS_GENETIC_TESTING_CARD}
        <NavigationListCompactCard
          icon="clipboard-list-outline"
          title="Review your answers"
          onPress={() => logEvent('user-GeneticReviewAnswers')}
          action={{
            type: 'navigate',
            payload: {
              routeName: 'QuestionnaireLoader',
              params: { questionnaireName: 'genetic2', forceNavigateToSummary: true },
            },
          }}
          testID="ReviewGeneticAnswers"
        />
      </View>
      {labOfferCard ? (
        <View>
          <Title>Learn about testing through a lab</Title>
          <Cluster elements={[labOfferCard]} isLastOnPage style={styles.offer} />
        </View>
      ) : null}
      <View>
        <Title>Learn about testing from your doctor</Title>
        <SectionedMarkdown>
          Contact your healthcare provider to discuss your options for genetic testing.
        </SectionedMarkdown>
      </View>
      {disclaimerMarkdown ? (
        <View>
          <Title>Disclaimer</Title>
          <SectionedMarkdown>{disclaimerMarkdown}</SectionedMarkdown>
        </View>
      ) : null}
      <SectionedMarkdown>{referenceMarkdown}</SectionedMarkdown>
    </View>
  );
}

function Title({ children }: { children: ReactNode }) {
  return (
    <View accessible accessibilityRole="header">
      <TitleMedium>{children}</TitleMedium>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  status: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  bold: { fontWeight: 'bold' },
  verdict: { flexShrink: 1 },
  offer: { paddingHorizontal: 0, paddingTop: 8, paddingBottom: 0 },
});
