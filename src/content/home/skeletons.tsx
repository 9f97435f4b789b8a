import { ScrollView } from 'react-native';

import { StandardPage } from '#/design/page/StandardPage';

import { SurfaceWrapper } from './sectionFrame';
import { ShimmeringBlock } from './ShimmeringBlock';

const CARD_COUNT = 6;

/** Home before its first answer. */
export function UnifiedHomeSkeletonState() {
  return (
    <StandardPage
      testID="HomeSkeletonState"
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      disableHeaderVerticalMargins
    >
      <ScrollView showsVerticalScrollIndicator={false}>
        {Array.from({ length: CARD_COUNT }, (_, index) => (
          <SurfaceWrapper key={index}>
            <ShimmeringBlock />
          </SurfaceWrapper>
        ))}
      </ScrollView>
    </StandardPage>
  );
}
