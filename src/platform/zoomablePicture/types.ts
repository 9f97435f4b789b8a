import type { ReactNode } from 'react';

export interface ZoomablePictureProps {
  address: string;
  /** What screen readers say. */
  alt: string;
  /** Asked for by a swipe down over a picture that isn't enlarged. */
  onClose(): void;
  onError?(): void;
  /** Stands in the middle until the picture is there. */
  loading?: ReactNode;
  testID?: string;
}
