import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { buildSettings } from '#/platform/buildSettings';

import VideoPlayer from '../video/VideoPlayer';

/** Plays at once, as large as the window. The address wins over the id of a YouTube video. */
export function FullScreenVideoPlayer({ videoUrl, videoId }: { videoUrl?: string; videoId?: string }) {
  const address = videoUrl || (videoId && embedAddress(videoId));

  useEffect(() => {
    if (!address) trackError('FullScreenVideoPlayer component requires a videoUrl or videoId prop');
  }, [address]);

  if (!address) return null;
  return (
    <View style={styles.screen}>
      <VideoPlayer videoUrl={address} mode="fullscreen" />
    </View>
  );
}

function embedAddress(videoId: string) {
  return `${buildSettings.RN_VIDEO_HOST_URL}/embed/${encodeURIComponent(videoId)}?autoplay=1&enablejsapi=1`;
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
