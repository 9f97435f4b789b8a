/** What a link carries. "+non_branch_link" holds the address itself when the link service didn't make it. */
export type LinkParams = Record<string, unknown>;

export interface LinkListeners {
  onOpenStart(open: { uri?: string; cachedInitialEvent?: boolean }): void;
  /** Called once for each opening of the app, by a link or not. */
  onOpenComplete(open: { error: string | null; params?: LinkParams }): void;
}

export interface LinkClient {
  subscribe(listeners: LinkListeners): () => void;
  /** Lets the listeners hear of this address as if it had opened the app. */
  openURL(url: string): void;
}
