export interface Random {
  bytes(count: number): Uint8Array;
  uuid(): string;
  /** The SHA-256 digest of these bytes. */
  sha256(bytes: Uint8Array): Promise<Uint8Array>;
}
