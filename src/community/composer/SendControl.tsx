/*
 * Draws a composer's send button from the state of its draft: grey and disabled without text,
 * orange when there is something to send, a spinner during sending. What a press does is up to the
 * page.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { ActivityIndicator } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';

import { useMessageInputTextContext } from '../messageInput';

/**
 * Shared by icon, spinner and the button's minimum size, so the layout doesn't jump when they
 * change places. With 12 of `hitSlop` on each side, the touch area is at least 48 across.
 */
const SIZE = 24;

/** Sends what a composer shows. While that is on its way, it turns and can't be pressed. */
export function SendControl({ composer, onPress }: { composer: string; onPress: () => void }) {
  const { text, isSending } = useMessageInputTextContext(composer);
  const isEmpty = text === '';
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      testID="SendButton"
      accessibilityRole="button"
      accessibilityLabel="Send"
      disabled={isEmpty || isSending}
      hitSlop={12}
      onPress={onPress}
      style={styles.button}
    >
      {isSending ? (
        <ActivityIndicator size={SIZE} color={colors.primary} />
      ) : (
        <MaterialCommunityIcon name="send" size={SIZE} color={isEmpty ? COLORS.BLACK_60 : COLORS.ZRV_ORANGE} />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ button: { justifyContent: 'center', minWidth: SIZE, minHeight: SIZE } });
