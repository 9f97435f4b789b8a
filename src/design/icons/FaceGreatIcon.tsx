/*
 * Draws a laughing face with arcs for closed eyes; its features centre on x = 24, hence a width of
 * 48 instead of 49.
 */
import { MoodFace, type FaceIconProps } from './MoodFace';

export function FaceGreatIcon({ color }: FaceIconProps) {
  return (
    <MoodFace
      color={color}
      width={48}
      lines="M11.5 20.5q4.2-5.6 8.4 0M28.1 20.5q4.2-5.6 8.4 0"
      shapes="M12 27h24a12 11 0 0 1-24 0z"
    />
  );
}
