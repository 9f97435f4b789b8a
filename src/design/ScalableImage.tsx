import { useEffect, useEffectEvent, useState, type ComponentProps } from 'react';
import { Dimensions, Image } from 'react-native';

import { CachedImage, getImageSize } from '#/platform/imageView';

import { SPACING } from './tokens/spacing';

interface Size {
  width: number;
  height: number;
}

interface Props extends ComponentProps<typeof CachedImage> {
  /** Bounds that the picture is scaled to, up or down, in its own proportions. */
  width?: number;
  height?: number;
}

function scaleToBounds(natural: Size, width = 0, height = 0): Size {
  const ratios = [width / natural.width, height / natural.height].filter((ratio) => ratio > 0);
  const pageWidth = Dimensions.get('window').width - 2 * SPACING.STANDARD_PAGE_HORIZONTAL_PADDING;
  const ratio = ratios.length > 0 ? Math.min(...ratios) : Math.min(1, pageWidth / natural.width);
  return { width: natural.width * ratio, height: natural.height * ratio };
}

async function measure(source: number | string): Promise<Size> {
  return typeof source === 'number' ? Image.resolveAssetSource(source) : getImageSize(source);
}

/**
 * Draws a picture in its own proportions: as large as its bounds allow or, without any, in its own size where the page is
 * wide enough. Only a new source is measured anew.
 */
export function ScalableImage({ source, width, height, style, ...imageProps }: Props) {
  const [size, setSize] = useState<Size>({ width: width ?? 0, height: height ?? 0 });
  const measured = typeof source === 'object' ? source.uri : source;

  const show = useEffectEvent((natural: Size) => setSize(scaleToBounds(natural, width, height)));

  useEffect(() => {
    if (!measured) return;
    let isCurrent = true;
    measure(measured).then(
      (natural) => {
        if (isCurrent) show(natural);
      },
      () => {}, // A picture that can't be measured keeps its bounds.
    );
    return () => {
      isCurrent = false;
    };
  }, [measured]);

  return (
    <CachedImage
      {...imageProps}
      source={source}
      style={[style, size.width > 0 && { width: size.width }, size.height > 0 && { height: size.height }]}
    />
  );
}
