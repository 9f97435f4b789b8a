/*
 * Draws a card with picture, title and description for a linked page, and opens that page in the
 * app's own web view screen when tapped.
 */
import { CommonActions } from '@react-navigation/native';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { navigationService } from '#/navigation/navigationService';
import { CachedImage } from '#/platform/imageView';

import type { UrlPreviewAttachment } from './posts/activities';

/** The page that a post or a comment links to. */
export function UrlPreview({ attachment: { url, title, description, images } }: { attachment: UrlPreviewAttachment }) {
  // Only the first picture is used. With an empty list the whole card is left out, title and
  // description included.
  const [picture] = images;
  if (!picture) return null;
  // The navigation service is used instead of a hook, so the card needs no navigation object from
  // the screen around it.
  const open = () => navigationService.navigateWithAction(CommonActions.navigate('GenericWebView', { uri: url }));
  return (
    <TouchableOpacity testID="MessageAttachment" accessibilityRole="link" onPress={() => void open()} style={styles.column}>
      <CachedImage testID="MessageAttachment-Image" source={{ uri: picture.image }} style={styles.picture} />
      <Text testID="MessageAttachment-Title" style={styles.title}>
        {title}
      </Text>
      <Text testID="MessageAttachment-Description" numberOfLines={3} style={styles.text}>
        {description}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * The fixed picture height keeps the card's layout independent of the picture's own proportions.
 */
const styles = StyleSheet.create({
  column: { gap: 4 },
  picture: { height: 140, borderTopLeftRadius: 8, borderTopRightRadius: 8, backgroundColor: COLORS.ZRV_LIGHT_CREAM },
  title: { fontSize: 12, fontWeight: 'bold' },
  text: { fontSize: 12 },
});
