export interface ResizeRequest {
  /** The photo's content in Base64, and its type. */
  data: string;
  mime: string;
  /** The box that the copy fits into; a smaller photo keeps its size. */
  width: number;
  height: number;
  format: 'JPEG' | 'PNG';
  /** From 0 to 100. */
  quality: number;
}

/** Gives an upright copy that keeps its proportions, in Base64. */
export type ResizePhoto = (request: ResizeRequest) => Promise<string>;
