import { useState, type ComponentProps } from 'react';

import { CachedImage } from '#/platform/imageView';

type CachedImageProps = ComponentProps<typeof CachedImage>;

interface ResponsiveImageProps extends Pick<CachedImageProps, 'source' | 'style' | 'contentFit' | 'alt' | 'testID'> {
  /** Share of the container's width. */
  scaleBy?: number;
  /** Takes the height from the picture's own proportions; without it the style alone decides. */
  responsive?: boolean;
  /** Called after each attempt to load the picture, whether it succeeded or not. */
  recordResourceLoadAttempt?: () => void;
}

const HEIGHT_BEFORE_LOAD = 200;

export function ResponsiveImage({
  scaleBy = 1,
  responsive = false,
  contentFit = 'contain',
  style,
  recordResourceLoadAttempt,
  ...imageProps
}: ResponsiveImageProps) {
  const [aspectRatio, setAspectRatio] = useState<number>();

  const keepProportions = ({ width, height }: { width: number; height: number }) => {
    if (!aspectRatio && width && height) setAspectRatio(width / height);
    recordResourceLoadAttempt?.();
  };

  return (
    <CachedImage
      {...imageProps}
      contentFit={contentFit}
      onLoad={keepProportions}
      onError={recordResourceLoadAttempt}
      style={[
        responsive && { width: `${scaleBy * 100}%` },
        responsive && (aspectRatio ? { height: 'auto', aspectRatio } : { height: HEIGHT_BEFORE_LOAD }),
        style,
      ]}
    />
  );
}

/** A picture as server content describes it. */
export interface ResponsiveImageRecord extends Pick<ResponsiveImageProps, 'style' | 'responsive' | 'scaleBy'> {
  source: string;
  resizeMode?: CachedImageProps['contentFit'];
}

export function ResponsiveImageContent({
  image,
  recordResourceLoadAttempt,
}: {
  image: ResponsiveImageRecord;
  recordResourceLoadAttempt?: () => void;
}) {
  return (
    <ResponsiveImage
      source={{ uri: image.source }}
      style={image.style}
      contentFit={image.resizeMode}
      responsive={image.responsive}
      scaleBy={image.scaleBy}
      recordResourceLoadAttempt={recordResourceLoadAttempt}
    />
  );
}
