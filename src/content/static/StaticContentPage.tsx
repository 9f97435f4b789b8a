import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { View } from 'react-native';

import { SPACING } from '#/design/tokens/spacing';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { contentGraphPage, type ContentGraph, type ContentGraphPageHeader } from './contentGraph';
import { StaticContentFixedFooter } from './StaticContentFixedFooter';
import { StaticContentHeaderChildren } from './StaticContentHeaderChildren';
import { StaticContentMainContent } from './StaticContentMainContent';
import { StaticContentStandardPageWrapper } from './StaticContentStandardPageWrapper';
import { StaticContentTopContent } from './StaticContentTopContent';
import { StaticContentWithBlendFooter } from './StaticContentWithBlendFooter';

interface Props {
  frame: Pick<
    ComponentProps<typeof StaticContentStandardPageWrapper>,
    'testID' | 'handleNavBack' | 'backIcon' | 'forceUserForward'
  >;
  /** As the server sent it. */
  page: object;
  contentGraph?: ContentGraph;
  cancelAction?: DataDrivenAction;
  additionalHeaderProperties?: ContentGraphPageHeader;
  adLocation?: string;
  topChildren?: ReactNode;
  customFooter?: ReactElement;
}

/** One page of a document, in its frame. */
export function StaticContentPage({ frame, contentGraph, adLocation, topChildren, customFooter, ...props }: Props) {
  const page = contentGraphPage(props.page) ?? {};
  const header = { ...props.additionalHeaderProperties, ...page.header };
  const place = {
    contentGraph,
    additionalEventData: adLocation ? { ad_location: adLocation } : undefined,
    defaultMarginHorizontal: page.defaultMarginHorizontal ?? SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
  };
  const headerChildren = (
    <StaticContentHeaderChildren header={header} contentGraph={contentGraph} cancelAction={props.cancelAction} />
  );
  const topContent = (
    <StaticContentTopContent
      title={header.title}
      topChildren={topChildren}
      defaultMarginHorizontal={place.defaultMarginHorizontal}
    />
  );

  if (page.collapsibleBlendFooter) {
    return (
      <StaticContentWithBlendFooter
        frame={{ ...frame, header, headerChildren }}
        page={page}
        collapsibleBlendFooter={page.collapsibleBlendFooter}
        topContent={topContent}
        {...place}
      />
    );
  }
  const footer = (
    <StaticContentFixedFooter
      fixedFooter={page.fixedFooter}
      disableFixedFooterShadow={page.disableFixedFooterShadow}
      contentGraph={contentGraph}
      additionalEventData={place.additionalEventData}
    />
  );
  return (
    <StaticContentStandardPageWrapper
      {...frame}
      header={header}
      headerChildren={headerChildren}
      fullHeight={page.fullHeight}
      footerComponent={customFooter ?? footer}
    >
      <View style={{ flexGrow: 1 }}>
        {topContent}
        <StaticContentMainContent page={page} {...place} />
      </View>
    </StaticContentStandardPageWrapper>
  );
}
