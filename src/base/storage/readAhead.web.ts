import { FIRST_QUERY_KEYS } from '#/base/queries/queryKeys';
import { copiedAtKey, COPY_KEYS } from '#/base/storage/copyKeys';
import { readStoreAhead } from '#/platform/keyValueStore/local';

/*
 * To be imported before all else: while the browser still compiles the rest of the app, there is time to decrypt what the
 * start asks for first.
 */
readStoreAhead('amplify');
readStoreAhead('auth-refresh');
readStoreAhead('user-storage', [COPY_KEYS.profile, copiedAtKey('profile')]);
readStoreAhead('query-client', FIRST_QUERY_KEYS.map((name) => JSON.stringify([name])));
