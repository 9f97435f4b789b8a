/*
 * Lays out the spinner, the share button and the bookmark button of a web page, each on its own
 * condition. The bookmark button needs both `allowSave` and a toggle handler, so permission alone
 * does not show it. Nothing is stored here: the saved state comes in and presses go out through
 * callbacks.
 */
import { ActivityIndicator, StyleSheet, TouchableOpacity, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

import { shareWebView } from '../sharing';
import { BookmarkButton } from '../bookmarks/BookmarkButton';
import type { AnonymousGenericWebViewProps } from './AnonymousGenericWebView';

interface Props extends Pick<
  AnonymousGenericWebViewProps,
  'uri' | 'category' | 'share' | 'allowShare' | 'allowSave' | 'onToggleBookmark' | 'saved'
> {
  isLoading: boolean;
}

export function WebViewHeaderButtons({ isLoading, onToggleBookmark, saved = false, ...props }: Props) {
  // These defaults apply only to undefined; a caller can pass its own `share` to replace the
  // general one.
  const { uri, category = 'none', share = shareWebView } = props;
  return (
    <View style={styles.row}>
      {isLoading ? <ActivityIndicator color={COLORS.DARK_GRAY} accessibilityLabel="Loading" /> : null}
      {props.allowShare ? (
        <TouchableOpacity
          testID="ShareButton"
          accessibilityRole="button"
          accessibilityLabel="Share"
          hitSlop={12}
          onPress={() => {
            // Without an address the button stays visible but a press does nothing.
            if (uri) void share(uri, category);
          }}
        >
          <MaterialCommunityIcon name="share-variant" size={24} color={COLORS.DARK_GRAY} />
        </TouchableOpacity>
      ) : null}
      {props.allowSave && onToggleBookmark ? <BookmarkButton saved={saved} onToggleBookmark={onToggleBookmark} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 24 } });
