/*
 * Draws a face with open eyes, arched brows and a flat mouth centred on x = 24.5.
 */
import { MoodFace, type FaceIconProps } from './MoodFace';

export function FaceOkayIcon({ color }: FaceIconProps) {
  return <MoodFace color={color} hasOpenEyes lines="M12.3 13.2q4-3 8 0M28.7 13.2q4-3 8 0M15.5 33h18" />;
}
