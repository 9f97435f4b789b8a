/*
 * Two routes that show the same sample cards, once plain and once with analytics info. Both hand
 * their list to CardSamples, which renders it through PageContent on a grey panel, so a change to
 * the frame reaches both.
 */
import { StyleSheet, View } from 'react-native';

import type { InterfaceElement } from '#/content/elements/interfaceElement';
import { PageContent } from '#/content/pages/PageContent';

import { InternalPage } from '../InternalPage';
import { SAMPLE_CARD_ELEMENTS, SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS } from './sampleCards';

/** Route "DebugCards". */
export function DebugCards() {
  // The list is built once, when its module loads, so each render passes on the same array.
  return <CardSamples testID="DebugCards" content={SAMPLE_CARD_ELEMENTS} />;
}

/** Route "DebugCardsWithAnalytics". */
export function DebugCardsWithAnalyticsInfo() {
  return <CardSamples testID="DebugCardsWithAnalytics" content={SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS} />;
}

function CardSamples({ testID, content }: { testID: string; content: readonly InterfaceElement[] }) {
  return (
    <InternalPage testID={testID} backIcon={undefined}>
      <View style={styles.panel}>
        <PageContent content={content} />
      </View>
    </InternalPage>
  );
}

const styles = StyleSheet.create({ panel: { backgroundColor: '#ddd' } });
