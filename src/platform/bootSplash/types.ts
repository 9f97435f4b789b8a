/** Fades out the picture that the phone shows until the app has something to show. */
export type HideBootSplash = () => Promise<void>;
