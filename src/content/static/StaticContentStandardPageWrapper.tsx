import { StyleSheet } from 'react-native';

import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';

import type { ContentGraphPageHeader } from './contentGraph';

interface Props
  extends Pick<
    StandardPageProps,
    'children' | 'testID' | 'footerComponent' | 'hasBlendableFooter' | 'onStandardPageHeaderLayoutEvent' | 'disableScroll'
  > {
  header?: ContentGraphPageHeader;
  headerChildren?: StandardPageProps['navBarChildren'];
  /** The page has no way back, not even the device's back key. */
  forceUserForward?: boolean;
  handleNavBack: () => void;
  backIcon?: StandardPageProps['backIcon'];
  /** The body is as high as the page, at least. */
  fullHeight?: boolean;
}

/** The frame of all static content. */
export function StaticContentStandardPageWrapper({
  header = {},
  headerChildren,
  forceUserForward = false,
  handleNavBack,
  backIcon = 'arrow-left',
  fullHeight = false,
  ...page
}: Props) {
  return (
    <StandardPage
      {...page}
      navBarTitle={header.navBarTitle}
      navBarImage={header.navBarImage}
      navBarStyle={header.navBarStyle}
      navBarChildren={headerChildren}
      onBack={forceUserForward ? undefined : handleNavBack}
      backIcon={backIcon}
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      contentContainerStyle={fullHeight && styles.fullHeight}
    />
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  fullHeight: { flexGrow: 1, paddingBottom: 0 },
});
