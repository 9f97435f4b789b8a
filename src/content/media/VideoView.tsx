import { StandardPage } from '#/design/page/StandardPage';
import { useAppRoute } from '#/navigation/useAppRoute';

import { FullScreenVideoPlayer } from './FullScreenVideoPlayer';

/** Parameters of the routes "VideoView" and "YouTubeVideoView"; one of the two is enough. */
export interface VideoViewParams {
  videoUrl?: string;
  videoId?: string;
}

/** Routes "VideoView" and "YouTubeVideoView". */
export function VideoView() {
  const { videoUrl, videoId } = useAppRoute<VideoViewParams>().params;
  return (
    <StandardPage testID="VideoView" standardBackBehavior backgroundColor="black" backButtonColor="white" disableScroll>
      <FullScreenVideoPlayer videoUrl={videoUrl} videoId={videoId} />
    </StandardPage>
  );
}
