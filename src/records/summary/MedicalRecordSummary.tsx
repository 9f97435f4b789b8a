import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { SECOND_MILLIS } from '#/base/time';
import { SurfaceWrapper } from '#/content/home/sectionFrame';
import { StaticAskZorvane } from '#/content/home/StaticAskZorvane';
import { StepCard } from '#/content/steps/StepCard';
import type { StepCardUI } from '#/content/steps/stepCardUI';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { DefaultError } from '#/design/feedback/DefaultError';
import type { ConfigurableMarkdownRules } from '#/design/markdown/createMarkdownRules';
import { SectionedMarkdown } from '#/design/markdown/SectionedMarkdown';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';

import { ConnectAdditionalRecordsButton } from '../ConnectAdditionalRecordsButton';
import { useMedicalRecordSummary, useMedicalRecordSummaryCta } from '../medicalRecords';
import { handleRequestEmailRecords } from './requestRecordsByEmail';

interface Props {
  /** The fetched one when absent. */
  summary?: string;
  isLoading?: boolean;
  /** Inside a tab there is nothing to go back to. */
  nested?: boolean;
}

/** What the server may change in the look of the text. */
export interface SummaryRouteParams {
  markdownRuleOverrides?: ConfigurableMarkdownRules;
  sectionChevronProps?: { iconColor?: string; iconSize?: number };
}

/** The person's medical records as our clinical team has summed them up. */
export function MedicalRecordSummary({ summary, isLoading = false, nested = false }: Props) {
  const query = useMedicalRecordSummary();
  const text = summary || query.data?.summary || '';
  const isEmpty = !text && !isLoading && !query.isPending;
  const { isWaiting, card } = useCardInTime(text !== '');
  const shownText = isWaiting ? '' : text;
  const { colors } = useAppTheme();
  useAnalyticsViewEvent('MedicalRecords-Summary-View');
  useEffect(() => {
    if (!isEmpty) return;
    logAnalyticsEvent('error-emptyMedicalRecordSummary');
    trackError('medical record summary empty');
  }, [isEmpty]);

  return (
    <StandardPage
      testID="MedicalRecordSummary"
      standardBackBehavior={!nested}
      // Only seen between surfaces: an empty page stays white.
      backgroundColor={card || shownText ? colors.borderColorOnSurface : undefined}
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      contentContainerStyle={styles.page}
    >
      <OptionalMedicalSummaryCard card={card} />
      {isEmpty && query.isLoadingError ? (
        <SurfaceWrapper isLastOnPage>
          <DefaultError retry={query.refetch} />
        </SurfaceWrapper>
      ) : null}
      <OptionalMedicalRecordContent text={shownText} />
    </StandardPage>
  );
}

/**
 * The card above the text, if it comes in time to be drawn together with it. Later it would push away what somebody reads
 * or is about to press: then it waits for their next visit.
 */
function useCardInTime(hasText: boolean) {
  const { data: card, isPending } = useMedicalRecordSummaryCta();
  const isFocused = useIsFocused();
  const [hasCard, setHasCard] = useState<boolean>();
  const mayDecide = hasCard === undefined ? !isPending : !isFocused;
  if (mayDecide && hasCard !== Boolean(card)) setHasCard(Boolean(card));

  useEffect(() => {
    if (!hasText) return undefined;
    const timer = setTimeout(() => setHasCard((known) => known ?? false), SECOND_MILLIS);
    return () => clearTimeout(timer);
  }, [hasText]);
  return { isWaiting: hasCard === undefined, card: hasCard ? card : null };
}

function OptionalMedicalSummaryCard({ card }: { card: Partial<StepCardUI> | null | undefined }) {
  if (!card) return null;
  return (
    <SurfaceWrapper isFirstOnPage hasDropShadow>
      <StepCard stepCardUI={card} isFirstStep />
    </SurfaceWrapper>
  );
}

function OptionalMedicalRecordContent({ text }: { text: string }) {
  const { sectionChevronProps } = useAppRoute<SummaryRouteParams>().params;
  const markdownRules = useMedicalRecordSummaryMarkdownRules();
  if (!text) return null;
  return (
    <>
      <SurfaceWrapper hasDropShadow>
        <SectionedMarkdown extraMarkdownRules={markdownRules} sectionChevronProps={sectionChevronProps}>
          {text}
        </SectionedMarkdown>
        <PrimaryButton
          fullWidth
          buttonColor={COLORS.ZRV_DARK_BLUE}
          testID="RequestEmailRecordsButton"
          onPress={() => void handleRequestEmailRecords()}
          style={styles.emailButton}
        >
          Get a copy via email
        </PrimaryButton>
      </SurfaceWrapper>
      <SurfaceWrapper hasDropShadow>
        <StaticAskZorvane isFirst />
      </SurfaceWrapper>
      <SurfaceWrapper isLastOnPage>
        <AdditionalRecordsHint />
        <ConnectAdditionalRecordsButton />
      </SurfaceWrapper>
    </>
  );
}

/** Each visit has the look that it was opened with. */
function useMedicalRecordSummaryMarkdownRules(): ConfigurableMarkdownRules | undefined {
  return useAppRoute<SummaryRouteParams>().params.markdownRuleOverrides;
}

export function AdditionalRecordsHint() {
  return (
    <BodyLarge>
      You may connect additional medical records at any time to add more oncology specialists or oncology facilities, such as
      if you transfer your care to a new oncology provider.
    </BodyLarge>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING, backgroundColor: COLORS.WHITE },
  page: { paddingBottom: 0 },
  emailButton: { marginTop: 24 },
});
