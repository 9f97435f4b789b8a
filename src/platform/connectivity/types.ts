export interface ConnectivityState {
  /** Null while it isn't determined. */
  isConnected: boolean | null;
  isInternetReachable: boolean | null;
  type: string;
  details: unknown;
}

export interface Connectivity {
  /** A fresh reading; waits up to a second for a determined one. */
  fetch(): Promise<ConnectivityState>;
  /** Reports the present state at once and then every change. */
  subscribe(listener: (state: ConnectivityState) => void): () => void;
}
