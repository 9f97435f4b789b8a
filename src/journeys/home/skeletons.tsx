import { ScrollView } from 'react-native';

import { SurfaceWrapper } from '#/content/home/sectionFrame';
import { ShimmeringBlock } from '#/content/home/ShimmeringBlock';
import { StandardPage } from '#/design/page/StandardPage';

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
