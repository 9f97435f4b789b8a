import { InternalPage } from '../InternalPage';
import { DrawerInternalTools } from './DrawerInternalTools';

/** Route "DebugInternalTools", which the profile offers to staff. */
export function DebugInternalTools() {
  return (
    <InternalPage testID="DebugInternalTools" navBarTitle="Internal Tools">
      <DrawerInternalTools />
    </InternalPage>
  );
}
