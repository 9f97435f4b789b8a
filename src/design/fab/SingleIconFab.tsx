import { useAppDrawerStatus } from '#/navigation/appDrawerStatus';

import type { MaterialCommunityIconName } from '../icons/fonts';
import { FAB } from '../kit';
import { Floating } from '../modal/Floating';
import { COLORS } from '../tokens/colors';
import { useFabStyles } from './fabStyles';

interface Props {
  icon?: MaterialCommunityIconName;
  /** What screen readers call the button. */
  accessibilityLabel?: string;
  onPress: () => void;
  /** False while the screen is not in front, or the server hides the button. */
  fabShown: boolean;
}

export function SingleIconFab({ icon = 'pencil', accessibilityLabel = 'Write a note', onPress, fabShown }: Props) {
  const { singleFab, fabButtonClosed } = useFabStyles();
  const { isOpen: isDrawerOpen } = useAppDrawerStatus();
  return (
    <Floating isShown={fabShown}>
      <FAB
        icon={icon}
        accessibilityLabel={accessibilityLabel}
        color={COLORS.WHITE}
        disabled={isDrawerOpen}
        style={[singleFab, fabButtonClosed]}
        onPress={onPress}
        testID="SingleIconFab"
      />
    </Floating>
  );
}
