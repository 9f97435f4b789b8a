/** Who the flags are evaluated for. */
export interface FlagContext {
  key: string;
  anonymous?: boolean;
  appVersion: string;
  operatingSystem: string;
  operatingSystemVersion: string | number;
}

export interface FlagReading<Value> {
  value: Value;
  /** Why there was nothing to evaluate, such as "FLAG_NOT_FOUND"; the value is the default then. */
  errorKind?: string;
}

export interface FlagClient {
  /** Settles within 5 s; rejects when the service didn't answer. Readings work all the same. */
  start(context: FlagContext): Promise<void>;
  readBoolean(key: string, defaultValue: boolean): FlagReading<boolean>;
  readString(key: string, defaultValue: string): FlagReading<string>;
  identify(context: FlagContext): Promise<void>;
  isInitialized(): boolean;
  isOffline(): boolean;
  setOffline(): void;
  setOnline(): void;
  /** Calls the listener after each change of this flag. */
  onChange(key: string, listener: () => void): () => void;
}
