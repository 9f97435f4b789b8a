import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';

import { InternalTools } from './internalTools';

/** The frame of the staff's screens. A link may open one for anybody: others find the page empty. */
export function InternalPage({ children, ...page }: StandardPageProps) {
  return (
    <StandardPage standardBackBehavior backIcon="close" {...page}>
      <InternalTools>{children}</InternalTools>
    </StandardPage>
  );
}
