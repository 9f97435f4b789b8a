/*
 * Provides sample content documents, keyed by the name under which they are opened. One shows the
 * kinds of items that a page can hold, with a second page to link to, and two show a collapsible
 * panel over a short and a long page. The documents are built per call, because pictures and the
 * video need the origin.
 */
import { navigate, openArticle, toast } from '../actions';
import type { ContentGraph } from './articles';

/** Documents that show what a page can hold; staff reach them from the samples. */
export function sampleDocuments(origin: string): Partial<Record<string, ContentGraph>> {
  // Makes a full address from a bare name, so 'path' becomes /media/path on the given origin.
  const picture = (name: string) => `${origin}/media/${name}`;
  // Both video items share this player; they differ in picture and in `mode`, which only the first
  // one sets.
  const onlinePlayer = `${origin}/video/embed/garden`;

  // In each document `entry` has to be one of the keys of `pages`, since it names the page to
  // begin with. A `target` such as 'second' is looked up the same way, so renaming a page means
  // changing the links to it too. The document key 'every-kind-of-item' is also used by
  // openArticle in the sample elements and has to match there.
  return {
    'every-kind-of-item': {
      entry: 'items',
      pages: {
        items: {
          header: {
            title: 'Every kind of item',
            navBarTitle: 'Samples',
            links: [{ label: 'Second page', linkType: 'text', target: 'second' }],
          },
          content: [
            { type: 'markdown', markdown: 'Text with **bold** and *italic* words, and a [link](https://example.com).' },
            { type: 'divider' },
            { type: 'image', source: picture('path'), responsive: true, style: { borderRadius: 12, marginVertical: 16 } },
            { type: 'video', mode: 'inline', videoUrl: onlinePlayer, image: { source: picture('garden') } },
            {
              type: 'video',
              videoUrl: onlinePlayer,
              image: { source: picture('sea'), responsive: true },
              style: { marginTop: 16 },
            },
            { type: 'collapsible-text', text: 'A longer text that can be folded away. '.repeat(8) },
            ...['text', 'navigationListCompactCard', 'button'].map((linkType) => ({
              type: 'link',
              linkType,
              label: `Link of the kind "${linkType}"`,
              target: 'second',
              style: { marginTop: 12 },
            })),
            {
              type: 'cluster',
              style: { flexDirection: 'row', columnGap: 16, marginTop: 16 },
              content: ['One half', 'The other half'].map((markdown) => ({ type: 'markdown', markdown })),
            },
            ...buttons().map((button) => ({ type: 'actionButton', button })),
            { type: 'actionLinks', actionsPath: 'sampleLinks', style: { marginTop: 16 } },
            { type: 'trackingTag', tagUrl: `${origin}/site/`, adCampaignName: 'samples', includeZrvTag: true },
          ],
          fixedFooter: [
            { type: 'actionButton', button: { buttonType: 'primary', title: 'A button that stays', action: toast('Pressed.') } },
          ],
          viewAnalytics: { eventName: 'StaticContent--View', eventData: { document: 'every-kind-of-item' } },
        },
        second: {
          header: { title: 'The second page' },
          content: [{ type: 'markdown', markdown: 'Go back to see the first one.' }],
        },
      },
    },
    'isi-blended-default-example': blendFooterDocument(1),
    'isi-unblended-default-example': blendFooterDocument(12),
  };
}

/**
 * Returns bare button descriptions; sampleDocuments wraps each one in an 'actionButton' item, so
 * an entry added here appears on the page with no other change.
 */
function buttons() {
  // Shared by the buttons that lead nowhere, so that a press still has a visible effect. The call
  // to action opens an article instead.
  const action = toast('Pressed.');
  return [
    { buttonType: 'flat', title: 'A row with an icon', action },
    { buttonType: 'navigationListCompactCard', title: 'A card with an arrow', action },
    { buttonType: 'primary', variant: 'outlined', title: 'An outlined button', fullWidth: true, action },
    { buttonType: 'colored', title: 'A wide colored button', action },
    { buttonType: 'rightAligned', title: 'At the right', showArrow: true, action },
    {
      buttonType: 'cta',
      title: 'Call to action',
      callToAction: {
        titleText: 'An invitation',
        bodyText: 'It says what’s in it for you, and its button says what happens next.',
        buttonText: 'Read an article',
        icon: 'microscope',
        showButtonArrow: true,
      },
      action: openArticle('words-you-will-hear'),
    },
  ];
}

/** A page with a panel of notes over its end; with few paragraphs the panel joins the page at once. */
function blendFooterDocument(paragraphs: number): ContentGraph {
  // The space at the end matters: the text is repeated three times in each block, and without it
  // the sentences would run together.
  const paragraph = 'This page keeps a panel of notes handy while you read. Scroll down, and it moves out of the way. ';
  // The count sets the number of markdown blocks. With 1 the page has one block of three repeats,
  // and with 12 it has twelve blocks, or 36 repeats, which makes it long enough to scroll.
  // Everything else is the same in both documents, so any difference between them on screen comes
  // from the length.
  return {
    entry: 'page',
    pages: {
      page: {
        header: { title: 'Handy notes' },
        content: Array.from({ length: paragraphs }, () => ({ type: 'markdown', markdown: paragraph.repeat(3) })),
        collapsibleBlendFooter: {
          title: 'Good to know',
          titleBarBackgroundColor: '#407996',
          content: [
            { type: 'markdown', markdown: 'Tap the bar to open or close this panel.' },
            { type: 'actionButton', button: { buttonType: 'flat', title: 'Back to Home', action: navigate('Home') } },
          ],
        },
      },
    },
  };
}
