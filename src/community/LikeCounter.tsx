import { useRef } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium } from '#/design/typography';

interface Props {
  /** Both settle once the server's answer is on the screen. */
  onDeleteReaction: () => Promise<void>;
  onSendReaction: () => Promise<void>;
  /** Whether the signed-in person likes it. */
  ownLike: boolean;
  likeCount?: number;
}

/** The heart under a post or a comment. */
export function LikeCounter({ onDeleteReaction, onSendReaction, ownLike, likeCount = 0 }: Props) {
  // The heart changes late: a second tap would like the same once more.
  const isChanging = useRef(false);

  async function toggle() {
    if (isChanging.current) return;
    isChanging.current = true;
    await (ownLike ? onDeleteReaction() : onSendReaction());
    isChanging.current = false;
  }

  return (
    <TouchableOpacity
      testID="LikeCounter"
      accessibilityRole="button"
      accessibilityLabel={`${ownLike ? 'Unlike' : 'Like'}, ${likeCount} so far`}
      hitSlop={12}
      onPress={() => void toggle()}
      style={styles.row}
    >
      <MaterialCommunityIcon
        name={ownLike ? 'heart' : 'heart-outline'}
        size={22}
        color={ownLike ? COLORS.MD_PINK : COLORS.BLACK_60}
      />
      {likeCount > 0 ? <BodyMedium>{likeCount}</BodyMedium> : null}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 6 } });
