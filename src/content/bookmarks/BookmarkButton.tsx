import { TouchableOpacity } from 'react-native';

import { BookmarkAddedIcon } from '#/design/icons/BookmarkAddedIcon';
import { COLORS } from '#/design/tokens/colors';

interface BookmarkButtonProps {
  saved: boolean;
  onToggleBookmark: () => void;
  testID?: string;
}

export const BookmarkButton = ({ saved, onToggleBookmark, testID = 'BookmarkButton' }: BookmarkButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={saved ? 'Remove from bookmarks' : 'Add to bookmarks'}
    hitSlop={12}
    testID={testID}
    onPress={onToggleBookmark}
  >
    <BookmarkAddedIcon focused={saved} color={COLORS.DARK_GRAY} />
  </TouchableOpacity>
);
