import type { ReactNode } from 'react';

import type { InterfaceElement } from '../elements/interfaceElement';
import { CardListPage } from './CardListPage';
import type { CardPageFrame } from './CardPage';
import { FlatListPageContent } from './FlatListPageContent';

interface Props extends CardPageFrame {
  content?: readonly InterfaceElement[];
  /** Called when the list comes to its end. */
  loadMore?: () => unknown;
  /** Stands above the list. */
  children?: ReactNode;
}

/** A page of many cards. Its list, not the page, drives the progress ring in the header. */
export function CardPageFlatList({
  content = [],
  loadMore,
  children,
  backgroundColor,
  contentContainerStyle,
  ...props
}: Props) {
  const { shouldHandleJourneyTrackerAnimation, ...page } = props;
  return (
    <CardListPage {...page}>
      {children}
      <FlatListPageContent
        content={content}
        onEndReached={loadMore}
        hasJourneyTracker={page.hasJourneyTracker}
        shouldHandleJourneyTrackerAnimation={shouldHandleJourneyTrackerAnimation}
        contentContainerStyle={[{ flexGrow: 1, backgroundColor }, contentContainerStyle]}
      />
    </CardListPage>
  );
}
