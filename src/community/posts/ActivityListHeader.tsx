import { Animated, StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { DividerComponent } from '#/design/DividerComponent';
import { BodyMedium, TitleLarge } from '#/design/typography';
import { buildSettings } from '#/platform/buildSettings';
import { CachedImage } from '#/platform/imageView';

interface Props {
  title: string;
  description: string;
  feedHeroImage?: string;
  onTitleLayout?: (event: LayoutChangeEvent) => void;
  /** How far the list is scrolled: the picture fades as it leaves. */
  scrollY: Animated.Value;
}

const FADE_START = 30;
const FADE_END = { withNotch: 110, withoutNotch: 160 };

/** The cover of a feed. */
export function ActivityListHeader({ title, description, feedHeroImage, onTitleLayout, scrollY }: Props) {
  const { top } = useSafeAreaInsets();
  const opacity = scrollY.interpolate({
    inputRange: [FADE_START, top === 0 ? FADE_END.withoutNotch : FADE_END.withNotch],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });
  const picture = feedHeroImage || `${buildSettings.RN_CONTENT_IMAGE_HOST_URL}/her2-hr-tnbc-hero-1.png`;
  return (
    <View>
      <Animated.View style={{ opacity }}>
        <CachedImage source={{ uri: picture }} style={styles.picture} />
      </Animated.View>
      <View onLayout={onTitleLayout} style={styles.texts}>
        <View accessible accessibilityRole="header">
          <TitleLarge>{title}</TitleLarge>
        </View>
        <BodyMedium emphasis="high">{description}</BodyMedium>
      </View>
      <DividerComponent disableTopMargin />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 240 },
  texts: { paddingHorizontal: 16, paddingVertical: 24, gap: 8 },
});
