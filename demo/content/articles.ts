/*
 * Serves the app's documents as graphs of pages. A requested file name is looked up among the
 * sample documents, the test pages and the article files, and an article is wrapped into a graph
 * with a single page. `readOn` adds a link to the article that follows, if there is one.
 */
import { navigate, openArticle } from '../actions';
import type { Api } from '../api';
import { findArticle } from './articleFiles';
import { articleAfter } from './discoverData';
import { versionOf } from '../internal/contentVersions';
import { testPage } from '../internal/testPages';
import { notFound } from '../refusal';
import { sampleDocuments } from './sampleDocuments';

interface Page {
  header?: Record<string, unknown>;
  content: Record<string, unknown>[];
  [field: string]: unknown;
}

/** A document of the app: pages that link to one another, the first of them under `entry`. */
export interface ContentGraph {
  /**
   * Has to be a key of `pages`; `articleDocument` uses the article's name for both.
   */
  entry: string;
  pages: Record<string, Page>;
}

const pictureStyle = { borderRadius: 12, marginVertical: 16 };

const onboardingFooter = [
  {
    type: 'actionButton',
    button: { buttonType: 'primary', title: 'Next', fullWidth: true, action: navigate('CancerIntroNavigationLoader') },
  },
];

export function articleRoutes(api: Api): void {
  /** Introductions are read before anyone has signed up. */
  api.open.get('/content/:file', ({ params, query, origin }) => {
    // Accepts only letters, digits, `_` and `-` before `.json`, so `findArticle` gets no dots or
    // slashes in the name it builds a path from.
    const [, name = ''] = /^([\w-]+)\.json$/.exec(params.file ?? '') ?? [];
    // The first match wins, so an article is not reached under a name that a sample document or
    // test page already has.
    const document = sampleDocuments(origin)[name] ?? testPage(name, origin) ?? articleDocument(name, origin);
    if (!document) throw notFound('document');
    return query.versionName ? versionOf(name, document, query.versionName) : document;
  });
}

function articleDocument(name: string, origin: string): ContentGraph | undefined {
  const article = findArticle(name);
  if (!article) return undefined;
  const image = { type: 'image', source: `${origin}/media/${article.picture}`, responsive: true, style: pictureStyle };
  return {
    entry: name,
    pages: {
      [name]: {
        header: { title: article.title },
        content: [image, { type: 'markdown', markdown: article.markdown }, ...readOn(articleAfter(name))],
        fixedFooter: name.startsWith('onboarding-intro-') ? onboardingFooter : undefined,
        viewAnalytics: { eventName: 'StaticContent--View', eventData: { document: name } },
      },
    },
  };
}

function readOn(name = ''): Page['content'] {
  const article = findArticle(name);
  // An empty list rather than undefined, because the caller spreads the result into the page's
  // content.
  if (!article) return [];
  const button = { buttonType: 'navigationListCompactCard', title: article.title, action: openArticle(name) };
  return [
    { type: 'markdown', markdown: '### Read on' },
    { type: 'actionButton', button },
  ];
}
