import { useNavigation } from '@react-navigation/native';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { trackError } from '#/analytics/errors';
import { ResponsiveImageContent, type ResponsiveImageRecord } from '#/design/ResponsiveImage';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';

import { validateUrlPrefix } from './embedLink';

export interface VideoCardItem {
  videoUrl?: string;
  image: ResponsiveImageRecord;
  style?: StyleProp<ViewStyle>;
  action?: DataDrivenAction;
}

/** A picture that opens its video on the whole screen. */
export function VideoCard({ item, testID }: { item: VideoCardItem; testID?: string }) {
  const { navigate } = useNavigation();
  const { videoUrl = '', action } = item;

  function openVideo() {
    if (isDataDrivenAction(action)) executeAction(action).catch(trackError);
    if (!validateUrlPrefix(videoUrl)) return trackError('Could not play YouTube video, bad url', { videoUrl });
    navigate('VideoView', { videoUrl });
  }

  return (
    <Pressable accessibilityRole="button" accessibilityLabel="Play video" style={item.style} testID={testID} onPress={openVideo}>
      <ResponsiveImageContent image={item.image} />
    </Pressable>
  );
}
