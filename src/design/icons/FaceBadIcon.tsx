/*
 * Draws a face with open eyes, brows that rise toward the middle and a mouth that arches into a
 * frown.
 */
import { MoodFace, type FaceIconProps } from './MoodFace';

export function FaceBadIcon({ color }: FaceIconProps) {
  return <MoodFace color={color} hasOpenEyes lines="M11.8 14l7.6-3.4M37.2 14l-7.6-3.4M15 35.4q9.5-7.6 19 0" />;
}
