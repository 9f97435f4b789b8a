import { useEffect, useRef, useState } from 'react';
import { Pressable, useWindowDimensions, type StyleProp, type ViewStyle } from 'react-native';

import { trackError } from '#/analytics/errors';
import { ResponsiveImage, type ResponsiveImageRecord } from '#/design/ResponsiveImage';
import { WebView } from '#/platform/webView';
import type { WebViewHandle } from '#/platform/webView/types';

import { embedAddressOfId, embedLink, validateUrlPrefix } from './embedLink';

const WIDE_SCREEN = 9 / 16;
const SHOW_DELAY_MS = 300;
/** Video hosts answer phones with a page that starts their own app. */
const DESKTOP_USER_AGENT =
  'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_14_6) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/77.0.3865.90 Safari/537.36';

export interface VideoPlayerProps {
  videoUrl?: string;
  /** Used when there is no address. */
  videoId?: string;
  mode: 'inline' | 'fullscreen';
  customStyle?: StyleProp<ViewStyle>;
  image?: Pick<ResponsiveImageRecord, 'source' | 'style'>;
  /** An inline video plays only while its page is in focus. */
  sectionInFocus?: boolean;
}

/** Plays an outside video in the app's own page; draws nothing for a link that can't be played. */
export default function VideoPlayer({ videoUrl, videoId, ...player }: VideoPlayerProps) {
  const { address, problem } = findAddress(videoUrl, videoId);

  useEffect(() => {
    if (problem) trackError(problem.error, problem.data);
    // A link fails once, however often the page is drawn.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [videoUrl, videoId]);

  return address ? <EmbeddedVideo key={address} address={address} {...player} /> : null;
}

interface FoundAddress {
  address?: string;
  problem?: { error: unknown; data?: Record<string, unknown> };
}

function findAddress(videoUrl?: string, videoId?: string): FoundAddress {
  const link = videoUrl || (videoId && embedAddressOfId(videoId));
  if (!link) return { problem: { error: 'VideoPlayer component requires a videoUrl or videoId prop' } };
  try {
    const address = embedLink(link);
    if (validateUrlPrefix(address)) return { address };
    return { problem: { error: 'VideoPlayer component requires a valid url', data: { embeddedUrl: address } } };
  } catch (error) {
    return { problem: { error } };
  }
}

interface EmbeddedVideoProps extends Omit<VideoPlayerProps, 'videoUrl' | 'videoId'> {
  address: string;
}

function EmbeddedVideo({ image, ...video }: EmbeddedVideoProps) {
  const { mode, address, sectionInFocus = false } = video;
  const [isPosterTapped, setIsPosterTapped] = useState(false);
  // Whoever comes back to the page finds the poster again.
  if (isPosterTapped && !sectionInFocus) setIsPosterTapped(false);

  // A video that starts by itself has no use for a poster.
  const hasPoster = image && mode === 'inline' && !address.includes('autoplay=1');
  if (!hasPoster || isPosterTapped) return <VideoFrame {...video} />;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Play video"
      testID="VideoPoster"
      onPress={() => setIsPosterTapped(true)}
    >
      <ResponsiveImage responsive source={{ uri: image.source }} style={image.style} />
    </Pressable>
  );
}

function VideoFrame({ address, mode, customStyle, sectionInFocus = false }: Omit<EmbeddedVideoProps, 'image'>) {
  const { width, height } = useWindowDimensions();
  const page = useRef<WebViewHandle>(null);
  const [isPageLoaded, setIsPageLoaded] = useState(false);
  const [isVisible, setIsVisible] = useState(false);

  useEffect(() => {
    if (!isPageLoaded) return undefined;
    const timer = setTimeout(() => setIsVisible(true), SHOW_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isPageLoaded]);

  useEffect(() => {
    if (mode !== 'inline' || !isVisible) return;
    play(page.current, sectionInFocus ? startingByItself(address) : 'about:blank');
  }, [mode, isVisible, sectionInFocus, address]);

  const size = mode === 'fullscreen' ? { width, height } : { width: '100%' as const, height: width * WIDE_SCREEN };
  return (
    <WebView
      ref={page}
      source={{ page: 'embeddedVideo' }}
      userAgent={DESKTOP_USER_AGENT}
      scrollEnabled={false}
      playsMedia
      onLoadEnd={() => {
        play(page.current, address);
        setIsPageLoaded(true);
      }}
      style={[size, { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', opacity: isVisible ? 1 : 0 }, customStyle]}
      testID="VideoPlayer"
    />
  );
}

/** Replaces what the frame shows, so that the way back doesn't lead through one video after another. */
function play(page: WebViewHandle | null, address: string): void {
  page?.runScript(`document.getElementById('playerFrame').contentWindow.location.replace(${JSON.stringify(address)})`);
}

function startingByItself(address: string): string {
  if (address.includes('autoplay=1')) return address;
  return `${address}${address.includes('?') ? '&' : '?'}autoplay=1`;
}
