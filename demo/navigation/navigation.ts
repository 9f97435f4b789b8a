/*
 * Serves the navigation structure, with an account only if the request's headers lead to a
 * session, and the app actions of a signed-in account.
 */
import type { Api } from '../api';
import { appActionsOf, navigationStructure } from './navigationData';
import type { Backend } from '../backend';

export function navigationRoutes(api: Api, { sessions }: Backend): void {
  /** Also asked before anyone has signed in. */
  api.open.get('/navigation/structure', ({ origin }, request) =>
    navigationStructure(sessions.find(request.headers)?.account, origin),
  );

  api.get('/app-actions', ({ account }) => ({ data: appActionsOf(account) }));
}
