import type { ComponentProps } from 'react';

import { Heading } from '#/design/typography';

/** A third larger, "Chemotherapy" would break in the middle on a narrow phone. */
const LARGEST_SCALE = 1.2;

/** The title at the top of a page about treatments. */
export function PageTitle(props: Pick<ComponentProps<typeof Heading>, 'children' | 'style' | 'testID'>) {
  return <Heading size="large" role="heading" maxFontSizeMultiplier={LARGEST_SCALE} {...props} />;
}
