import { objectToSortedArray } from '#/base/lists';
import { buildSettings } from '#/platform/buildSettings';

import { InternalPage } from '../InternalPage';
import { DebugRow } from './DebugRow';
import { SectionTitle } from './SectionTitle';
import { shownSetting } from './withoutCredentials';

/** Route "DebugEnvVars": the settings that the app was built with. */
export function DebugEnvVars() {
  return (
    <InternalPage testID="DebugEnvVars" navBarTitle="Debug Env Vars">
      <SectionTitle>Env Vars</SectionTitle>
      {objectToSortedArray(buildSettings).map(([name, value]) => (
        <DebugRow key={name} name={name} value={shownSetting(name, value)} />
      ))}
    </InternalPage>
  );
}
