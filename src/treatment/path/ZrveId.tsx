import { Paragraph } from '#/design/typography';
import { InternalTools, useInternalToolsContext } from '#/internal/internalTools';

/** Names a record of the treatment data to staff who have asked for that. */
export function ZrveId({ children }: { children: string }) {
  const { showZrveIds } = useInternalToolsContext();
  if (!showZrveIds) return null;
  return (
    <InternalTools>
      <Paragraph size="small">{children}</Paragraph>
    </InternalTools>
  );
}
