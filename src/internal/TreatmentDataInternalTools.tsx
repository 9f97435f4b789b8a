/*
 * Offers a checkbox for showing ZRVE IDs; the flag and its toggle come from the internal tools
 * context, so the screen holds no state of its own and folding the section doesn't reset the
 * choice.
 */
import { InternalPage } from './InternalPage';
import { useInternalToolsContext } from './internalTools';
import { InternalToolsCheckbox } from './InternalToolsCheckbox';
import { InternalToolsSection } from './InternalToolsSection';

/** Route "TreatmentDataInternalTools". */
export function TreatmentDataInternalTools() {
  const { showZrveIds, toggleShowZrveIds } = useInternalToolsContext();
  return (
    <InternalPage testID="TreatmentDataInternalTools" navBarTitle="Treatment Data Internal Tools" disableTopPadding>
      <InternalToolsSection sectionTitle="Display Options" defaultOpen>
        <InternalToolsCheckbox label="Show ZRVE IDs" isChecked={showZrveIds} onPress={toggleShowZrveIds} />
      </InternalToolsSection>
    </InternalPage>
  );
}
