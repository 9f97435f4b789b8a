import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DefaultError } from '#/design/feedback/DefaultError';
import { LoadingPage } from '#/design/feedback/LoadingPage';
import { PageHeader } from '#/design/page/PageHeader';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, BodySmall, TitleMedium } from '#/design/typography';

interface Props<Boxes> {
  testID: string;
  retryTestID: string;
  query: { data?: Boxes; isFetching: boolean; refetch: () => unknown };
  title: string;
  subtitle: string;
  explanation: string;
  children: (boxes: Boxes) => ReactNode;
}

/** A page of the care plan that the server puts together for the person. What has been loaded stays. */
export function CarePlanPage<Boxes>({ testID, query, children, ...page }: Props<Boxes>) {
  const { data, isFetching, refetch } = query;
  if (data === undefined && isFetching) return <LoadingPage testID={testID} />;
  if (data === undefined) {
    return (
      <StandardPage testID={testID} standardBackBehavior disableScroll>
        <DefaultError retry={refetch} retryButtonTestID={page.retryTestID} />
      </StandardPage>
    );
  }
  return (
    <StandardPage testID={testID} standardBackBehavior>
      <PageHeader title={page.title} />
      <BodyLarge emphasis="medium">{page.subtitle}</BodyLarge>
      <BodyLarge emphasis="medium" style={styles.paragraph}>
        {page.explanation}
      </BodyLarge>
      {children(data)}
      <SmallPrint title="Source" paragraphs={SOURCE} />
      <SmallPrint title="Disclaimer" paragraphs={DISCLAIMER} />
    </StandardPage>
  );
}

const SOURCE = [
  'The content of this page refers, with permission, to the NCCN Guidelines for Patients on survivorship care for cancer-related late and long-term effects, version 2020.',
  'The guidelines belong to their publisher, the National Comprehensive Cancer Network, which reserves all rights to them. They may not be reproduced in any form without its written permission.',
  'Guidelines change as more is learned. The most recent version is on the publisher’s web site, NCCN.org. The publisher makes no warranty of any kind about this content, and takes no responsibility for how it is used.',
];

const DISCLAIMER = [
  'The Zorvane app, including the survivorship care plan, is intended for informational and educational purposes only. It is not a substitute for professional medical advice. Please consult your physician regarding specific medical questions.',
  'In a medical emergency, call 911 immediately. Use of this app is solely at your own discretion.',
];

function SmallPrint({ title, paragraphs }: { title: string; paragraphs: string[] }) {
  return (
    <View style={styles.smallPrint}>
      <View accessible accessibilityRole="header">
        <TitleMedium>{title}</TitleMedium>
      </View>
      {paragraphs.map((paragraph) => (
        <BodySmall key={paragraph}>{paragraph}</BodySmall>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  paragraph: { marginTop: 8 },
  smallPrint: { gap: 8, marginTop: 24 },
});
