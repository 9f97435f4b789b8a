import type { FastifyInstance } from 'fastify';

import { newsArticles } from '../content/newsData';
import { notFound } from '../refusal';
import { html, sendPage } from './html';

const sampleNotice = 'This is a sample page of the demo backend. It has no legal meaning.';

const pages: Record<string, { title: string; paragraphs: string[] }> = {
  '': {
    title: 'Zorvane',
    paragraphs: ['A companion for people with cancer, and for those who care for them.', 'This page stands in for the web site.'],
  },
  termsofservice: {
    title: 'Terms of service',
    paragraphs: [sampleNotice, 'The real page says what people may expect of the app, and what the app expects of them.'],
  },
  privacy: {
    title: 'Privacy policy',
    paragraphs: [sampleNotice, 'The real page says which information is kept, what for, and how it is deleted.'],
  },
  health: {
    title: 'Consumer health data policy',
    paragraphs: [sampleNotice, 'The real page says how information about a person’s health is protected.'],
  },
  webinars: {
    title: 'Webinars',
    paragraphs: ['Talks to join from your sofa, with time for questions.', 'The sample talks take place in your imagination.'],
  },
};

/** The maker's web site, as far as the app links to it: legal pages, shared links and the sample paper. */
export function siteRoutes(app: FastifyInstance): void {
  app.get('/site/tag', (_request, reply) => reply.code(204).send());

  app.get<{ Params: { slug: string } }>('/site/news/:slug', ({ params }, reply) => {
    const article = newsArticles.find(({ slug }) => slug === params.slug);
    if (!article) throw notFound('article');
    return sendPage(
      reply,
      article.title,
      html`<small>The Morning Bench</small>
          <h1>${article.title}</h1>
          <img src="/media/${article.picture}" alt="" />
          <p><strong>${article.summary}</strong></p>
          <p>${article.text}</p>`,
    );
  });

  // A browser shows PDF files by itself; only the demo's own documents are looked up.
  app.get<{ Querystring: { url?: string } }>('/documents/gview', ({ query, host }, reply) => {
    const address = URL.canParse(query.url ?? '') ? new URL(query.url ?? '') : undefined;
    if (address?.host !== host) throw notFound('document');
    return reply.redirect(address.pathname);
  });

  for (const [path, { title, paragraphs }] of Object.entries(pages)) {
    app.get(`/site/${path}`, (_request, reply) =>
      sendPage(reply, title, html`<h1>${title}</h1>${paragraphs.map((text) => html`<p>${text}</p>`)}`),
    );
  }
}
