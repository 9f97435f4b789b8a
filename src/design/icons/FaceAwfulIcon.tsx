/*
 * Gives `MoodFace` brows that rise towards the middle, half-disc eyes and an arched, open mouth.
 */
import { MoodFace, type FaceIconProps } from './MoodFace';

export function FaceAwfulIcon({ color }: FaceIconProps) {
  return (
    <MoodFace
      color={color}
      lines="M11.4 16.2l8-4.4M37.6 16.2l-8-4.4"
      shapes="M12.4 20h8a4 4 0 0 1-8 0zM28.6 20h8a4 4 0 0 1-8 0zM14 37a10.5 9 0 0 1 21 0z"
    />
  );
}
