export type ShareContent =
  | { message: string; title?: string; subject?: string }
  /** A file: its media type and its address, "file://" and the path. */
  | { type: string; url: string };

export interface ShareAnswer {
  success: boolean;
  /** Where the content went, when the phone tells. */
  message?: string;
  dismissedAction?: boolean;
}

/** Rejects with an error whose text is "User did not share" when the person closes the sheet. */
export type OpenShareSheet = (content: ShareContent) => Promise<ShareAnswer>;
