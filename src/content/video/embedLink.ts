import { buildSettings } from '#/platform/buildSettings';

const WATCH_ADDRESS = 'www.youtube.com/watch?v=';
const HOSTS = ['youtube', 'vimeo', 'facebook'];

/** The address under which a shared video link can be played inside a page. Throws for links of other hosts. */
export function embedLink(link: string): string {
  if (link.includes('/embed/')) return link;
  if (!HOSTS.some((host) => link.includes(host))) {
    throw new Error(`Can't embed link. Not a valid YouTube or Vimeo link: ${link}`);
  }
  if (!link.includes('youtube')) return link;
  if (!link.includes(WATCH_ADDRESS)) throw new Error(`Can't embed link. Not a valid YouTube link: ${link}`);
  return `https://www.youtube.com/embed/${link.split('v=')[1]}?autoplay=1&enablejsapi=1`;
}

export function embedAddressOfId(videoId: string): string {
  return `${buildSettings.RN_VIDEO_HOST_URL}/embed/${encodeURIComponent(videoId)}?autoplay=1&enablejsapi=1`;
}

/** Whether the text is a plain web address and nothing else. */
export const validateUrlPrefix = (address: string): boolean => /^https?:\/\/[^\s"]+$/.test(address);
