/** What happens to the session with the identity service. "cognitoHostedUI" is the hosted sign-in page. */
export type AuthEventName =
  | 'signIn'
  | 'signIn_failure'
  | 'signOut'
  | 'cognitoHostedUI'
  | 'cognitoHostedUI_failure'
  | 'parsingCallbackUrl'
  | 'tokenRefresh'
  | 'tokenRefresh_failure';

export interface HubMessage {
  payload: { event: AuthEventName; message?: string; data?: unknown };
}

type Listener = (message: HubMessage) => void;

const listeners = new Set<Listener>();

export const authHub = {
  /** Gives the function that ends the subscription. */
  listen(listener: Listener): () => void {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  dispatch(payload: HubMessage['payload']): void {
    listeners.forEach((listener) => listener({ payload }));
  },
};
