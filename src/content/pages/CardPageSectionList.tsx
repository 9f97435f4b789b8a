import type { ReactNode } from 'react';

import { CardListPage } from './CardListPage';
import type { CardPageFrame } from './CardPage';
import { SectionListPageContent, type ContentSection } from './SectionListPageContent';

interface Props extends Omit<CardPageFrame, 'hasJourneyTracker' | 'shouldHandleJourneyTrackerAnimation'> {
  content?: readonly ContentSection[];
  /** Called when the list comes to its end. */
  loadMore?: () => unknown;
  /** Stands above the list. */
  children?: ReactNode;
}

/** A page of many cards in sections. */
export function CardPageSectionList({
  content = [],
  loadMore,
  children,
  backgroundColor,
  contentContainerStyle,
  ...page
}: Props) {
  return (
    <CardListPage {...page}>
      {children}
      <SectionListPageContent
        sections={content}
        onEndReached={loadMore}
        contentContainerStyle={[{ backgroundColor }, contentContainerStyle]}
      />
    </CardListPage>
  );
}
