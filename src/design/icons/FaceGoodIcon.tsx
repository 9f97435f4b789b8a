/*
 * Draws a face with open eyes and a line mouth that sags into a smile.
 */
import { MoodFace, type FaceIconProps } from './MoodFace';

export function FaceGoodIcon({ color }: FaceIconProps) {
  return <MoodFace color={color} hasOpenEyes lines="M14.5 30.5q10 8.4 20 0" />;
}
