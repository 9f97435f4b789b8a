import { apiClient } from '#/base/api/apiClient';

import { InternalPage } from '../InternalPage';
import { PlainText } from '../PlainText';
import { shownHeader } from './withoutCredentials';

/** Route "DebugApi": what goes with every request to the backend. */
export function DebugApi() {
  return (
    <InternalPage testID="DebugApi" navBarTitle="Api">
      <PlainText>Headers</PlainText>
      {Object.entries(apiClient.headers).map(([name, value]) => (
        <PlainText key={name} selectable>{`${name}: ${shownHeader(name, value)}`}</PlainText>
      ))}
    </InternalPage>
  );
}
