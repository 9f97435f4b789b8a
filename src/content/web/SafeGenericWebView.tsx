/*
 * Switches between two component types by login state, so a change of that state unmounts one page
 * and mounts the other.
 */
import { useUserIsLoggedIn } from '#/user/useCognitoUser';

import { AnonymousGenericWebView } from './AnonymousGenericWebView';
import { GenericWebViewUI, type GenericWebViewUIProps } from './GenericWebViewUI';

/** Picks the signed-in or the anonymous page. */
export function SafeGenericWebView(props: GenericWebViewUIProps) {
  return useUserIsLoggedIn() ? <GenericWebViewUI {...props} /> : <AnonymousGenericWebView {...props} />;
}
