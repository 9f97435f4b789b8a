import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import { embeddedVideoPage } from './embeddedVideoPage';
import { isWebAddress } from './isWebAddress';
import type { WebViewProps, WebViewSource } from './types';

/**
 * A frame in the page. It sees into pages of the app's own server only: those report where they go and how far they are
 * scrolled. Pages send the app a text with `(window.ReactNativeWebView ?? parent).postMessage(text, '*')`.
 */
export function LocalWebView(props: WebViewProps) {
  const { ref, source, scrollEnabled = true, isolated = false, onLoadStart, style, testID } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const { src, srcDoc } = frameContent(source);

  useImperativeHandle(ref, () => ({ runScript: (code) => pageOf(frame.current)?.eval(code) }));

  const receive = useEffectEvent(({ source: sender, origin, data }: MessageEvent<unknown>) => {
    if (sender !== frame.current?.contentWindow || typeof data !== 'string') return;
    props.onMessage?.({ text: data, pageAddress: pageOf(frame.current)?.location.href ?? origin });
  });
  useEffect(() => {
    if (typeof document === 'undefined') return undefined;
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  const start = useEffectEvent(() => onLoadStart?.());
  useEffect(() => start(), [src, srcDoc]);

  return (
    <View style={[{ flex: 1 }, style]} testID={testID}>
      <iframe
        // A new address in the same frame would add a step to the browser's back button.
        key={src}
        ref={frame}
        src={src}
        srcDoc={srcDoc}
        title="Web page"
        allow="autoplay; fullscreen"
        sandbox={isolated ? 'allow-scripts' : undefined}
        scrolling={scrollEnabled ? undefined : 'no'}
        style={{ flex: 1, border: 'none' }}
        onLoad={() => watchPage(pageOf(frame.current), src, props)}
      />
    </View>
  );
}

type Page = Window & typeof globalThis;

function frameContent(source: WebViewSource): { src?: string; srcDoc?: string } {
  if ('uri' in source) return { src: source.uri };
  return { srcDoc: 'html' in source ? source.html : embeddedVideoPage };
}

/** The page in the frame when the app may look into it. */
function pageOf(frame: HTMLIFrameElement | null): Page | undefined {
  return frame?.contentDocument ? (frame.contentWindow as Page) : undefined;
}

/** In place of a page that didn't come, the browser shows one of its own, which the app can't look into. */
function hasFailed(page: Page | undefined, src: string | undefined): boolean {
  if (!page) return !navigator.onLine;
  if (page.location.href !== src) return false;
  const [load] = page.performance.getEntriesByType('navigation');
  return load instanceof page.PerformanceNavigationTiming && load.responseStatus >= 400;
}

function watchPage(page: Page | undefined, src: string | undefined, props: WebViewProps): void {
  if (hasFailed(page, src)) props.onLoadError?.();
  const address = page?.location.href ?? src;
  if (address) props.onNavigate?.(address);
  props.onLoadProgress?.(1);
  props.onLoadEnd?.();

  page?.addEventListener('scroll', () => props.onScroll?.(page.scrollY));
  page?.document.addEventListener('click', (event) => {
    const link = event.target instanceof page.Element && event.target.closest('a');
    if (!link) return;
    event.preventDefault();
    // Without a step of its own in the browser's history: the back button leaves the whole page.
    if ((props.mayOpen?.(link.href) ?? true) && isWebAddress(link.href)) page.location.replace(link.href);
  });
}
