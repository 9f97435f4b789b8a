import { apiClient } from '#/base/api/apiClient';
import { Text } from '#/design/kit';

import { InternalPage } from '../InternalPage';
import { shownHeader } from './withoutCredentials';

/** Route "DebugApi": what goes with every request to the backend. */
export function DebugApi() {
  return (
    <InternalPage testID="DebugApi" navBarTitle="Api">
      <Text>Headers</Text>
      {Object.entries(apiClient.headers).map(([name, value]) => (
        <Text key={name} selectable>{`${name}: ${shownHeader(name, value)}`}</Text>
      ))}
    </InternalPage>
  );
}
