import { useIsFocused } from '@react-navigation/native';
import type { StyleProp, ViewStyle } from 'react-native';

import VideoPlayer, { type VideoPlayerProps } from './VideoPlayer';

export interface InlineVideo {
  videoUrl?: string;
  style?: StyleProp<ViewStyle>;
  image?: VideoPlayerProps['image'];
}

/** A video among the content of a page. It plays only while the page is in focus. */
export function InlineVideoPlayer({ video }: { video: InlineVideo }) {
  return (
    <VideoPlayer
      mode="inline"
      videoUrl={video.videoUrl}
      customStyle={video.style}
      image={video.image}
      sectionInFocus={useIsFocused()}
    />
  );
}
