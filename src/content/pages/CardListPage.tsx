import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';

import type { CardPageFrame } from './CardPage';
import { LoadingView } from './LoadingView';

interface Props extends Omit<
  CardPageFrame,
  'backgroundColor' | 'contentContainerStyle' | 'shouldHandleJourneyTrackerAnimation'
> {
  children: ReactNode;
}

/** A fixed page around a list, which scrolls by itself. While more is loading, it says so over the list's end. */
export function CardListPage({
  children,
  isLoadingOrRefetching = false,
  standardPageContentContainerStyle,
  ...page
}: Props) {
  return (
    <StandardPage {...page} disableScroll contentContainerStyle={standardPageContentContainerStyle}>
      {children}
      {isLoadingOrRefetching ? <LoadingView style={styles.loading} /> : null}
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  loading: { position: 'absolute', left: 0, right: 0, bottom: 10, alignItems: 'center', pointerEvents: 'none' },
});
