import { readStoreAhead } from '#/platform/keyValueStore/local';

/*
 * To be imported before all else: while the browser still compiles the rest of the app, there is time to decrypt what the
 * start asks for first.
 */
const FIRST_QUERIES = ['userProfile', 'appActions', 'home', 'welcomeComponent'];

readStoreAhead('amplify');
readStoreAhead('auth-refresh');
readStoreAhead('user-storage', ['last-fetched-profile-data', 'last-fetched-profile-data-at']);
readStoreAhead('query-client', FIRST_QUERIES.map((name) => JSON.stringify([name])));
