import { View, type StyleProp, type ViewStyle } from 'react-native';

import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';

import type { InterfaceElement } from '../elements/interfaceElement';
import { LoadingView } from './LoadingView';
import { PageContent } from './PageContent';

type FrameProps =
  | 'testID'
  | 'navBarTitle'
  | 'onBack'
  | 'standardBackBehavior'
  | 'disableTopPadding'
  | 'disableHorizontalPadding'
  | 'disableHeaderVerticalMargins'
  | 'hasJourneyTracker'
  | 'shouldHandleJourneyTrackerAnimation';

/** What all pages of cards take. */
export interface CardPageFrame extends Pick<StandardPageProps, FrameProps> {
  /** Of the area that holds the cards. */
  backgroundColor?: string;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Of the page around that area. */
  standardPageContentContainerStyle?: StyleProp<ViewStyle>;
  isLoadingOrRefetching?: boolean;
}

interface Props extends CardPageFrame {
  /** Nothing until it is known. */
  content?: readonly InterfaceElement[];
}

/** A page that scrolls as a whole. */
export function CardPage({ content, backgroundColor, contentContainerStyle, ...props }: Props) {
  const { isLoadingOrRefetching = false, standardPageContentContainerStyle, ...page } = props;
  return (
    <StandardPage {...page} contentContainerStyle={standardPageContentContainerStyle}>
      <View style={[{ backgroundColor }, contentContainerStyle]}>
        {!content && isLoadingOrRefetching ? <LoadingView /> : <PageContent content={content ?? []} />}
      </View>
    </StandardPage>
  );
}
