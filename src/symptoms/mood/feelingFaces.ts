import type { ComponentType } from 'react';

import { FaceAwfulIcon } from '#/design/icons/FaceAwfulIcon';
import { FaceBadIcon } from '#/design/icons/FaceBadIcon';
import { FaceGoodIcon } from '#/design/icons/FaceGoodIcon';
import { FaceGreatIcon } from '#/design/icons/FaceGreatIcon';
import { FaceOkayIcon } from '#/design/icons/FaceOkayIcon';

interface FeelingFace {
  feeling: number;
  Icon: ComponentType<{ color?: string }>;
  name: string;
  /** Stands under the face. */
  label?: string;
  testID: string;
}

/** From the worst to the best. */
export const FEELING_FACES: readonly FeelingFace[] = [
  { feeling: 1, Icon: FaceAwfulIcon, name: 'Awful', label: 'Awful', testID: 'HowAreYouFeelingAwfulButton' },
  { feeling: 2, Icon: FaceBadIcon, name: 'Bad', testID: 'HowAreYouFeelingAlmostAwfulButton' },
  { feeling: 3, Icon: FaceOkayIcon, name: 'Ok', label: 'Ok', testID: 'HowAreYouFeelingOkFeelingButton' },
  { feeling: 4, Icon: FaceGoodIcon, name: 'Good', testID: 'HowAreYouFeelingAlmostGreatButton' },
  { feeling: 5, Icon: FaceGreatIcon, name: 'Great', label: 'Great', testID: 'HowAreYouFeelingGreatButton' },
];
