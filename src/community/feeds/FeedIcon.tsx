import { COLORS } from '#/design/tokens/colors';
import { buildSettings } from '#/platform/buildSettings';
import { CachedImage } from '#/platform/imageView';

interface Props {
  address?: string;
  size: number;
  borderRadius?: number;
}

export function FeedIcon({ address, size, borderRadius = 8 }: Props) {
  const uri = address || `${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/questions.png`;
  return <CachedImage source={{ uri }} style={{ width: size, height: size, borderRadius, backgroundColor: COLORS.ZRV_LIGHT_CREAM }} />;
}
