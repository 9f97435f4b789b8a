export type AppStateStatus = 'active' | 'background' | 'inactive' | 'unknown';

export interface AppState {
  /** Null until the phone has told. */
  current(): AppStateStatus | null;
  subscribe(listener: (status: AppStateStatus) => void): () => void;
  readonly isAvailable: boolean;
}
