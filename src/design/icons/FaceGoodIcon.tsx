import type { FaceIconProps } from '#/design/icons/MoodFace';
import { MoodFace } from '#/design/icons/MoodFace';

export const FaceGoodIcon = ({ color }: FaceIconProps) => (
  <MoodFace color={color} hasOpenEyes lines="M14.5 30.5q10 8.4 20 0" />
);
