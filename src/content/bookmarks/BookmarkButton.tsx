import { useRef } from 'react';
import { TouchableOpacity } from 'react-native';

import { BookmarkAddedIcon } from '#/design/icons/BookmarkAddedIcon';
import { COLORS } from '#/design/tokens/colors';

interface BookmarkButtonProps {
  saved: boolean;
  onToggleBookmark: () => void;
  /** What it saves, for screen readers: needed where a page has several. */
  name?: string;
  testID?: string;
}

/** Whoever taps twice within this time, in milliseconds, means it once. */
const DOUBLE_TAP_TIME = 500;

export function BookmarkButton({ saved, onToggleBookmark, name, testID = 'BookmarkButton' }: BookmarkButtonProps) {
  const lastPress = useRef(-Infinity);
  const label = saved ? 'Remove from bookmarks' : 'Add to bookmarks';

  /** The second of two quick taps would take the first one back. */
  function press() {
    const isSecondTap = Date.now() - lastPress.current < DOUBLE_TAP_TIME;
    lastPress.current = Date.now();
    if (!isSecondTap) onToggleBookmark();
  }

  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={name ? `${label}: ${name}` : label}
      hitSlop={12}
      testID={testID}
      onPress={press}
    >
      <BookmarkAddedIcon focused={saved} color={COLORS.DARK_GRAY} />
    </TouchableOpacity>
  );
}
