import type { FaceIconProps } from '#/design/icons/MoodFace';
import { MoodFace } from '#/design/icons/MoodFace';

export const FaceOkayIcon = ({ color }: FaceIconProps) => (
  <MoodFace color={color} hasOpenEyes lines="M12.3 13.2q4-3 8 0M28.7 13.2q4-3 8 0M15.5 33h18" />
);
