/*
 * Answers requests for web pages with HTML built from content held in memory: news articles,
 * webinars and a table of fixed texts. A handler finds its entry by the slug in the path, throws
 * `notFound` if there is none, and otherwise hands a title and a body to `sendPage`. The fixed
 * texts need no handlers of their own, since a loop at the end registers a route for each entry of
 * the table. The document route sends no page but redirects to a path on the same host.
 */
import type { FastifyInstance } from 'fastify';

import { newsArticles } from '../content/newsData';
import { webinars } from '../content/webinarsData';
import { dayName } from '../dates';
import { notFound } from '../refusal';
import { html, sendPage } from './html';

const sampleNotice = 'This is a sample page from the demo backend. It isn’t a legal document.';

/**
 * Each key becomes the last part of an address under `/site/`: `privacy` is served at
 * `/site/privacy`. A new entry gets its route from the loop below.
 */
const pages: Record<string, { title: string; paragraphs: string[] }> = {
  '': {
    title: 'Zorvane',
    paragraphs: ['A companion for people with cancer and the people who care for them.', 'This page stands in for the website.'],
  },
  termsofservice: {
    title: 'Terms of service',
    paragraphs: [sampleNotice, 'The real page explains what you can expect from the app, and what it expects from you.'],
  },
  privacy: {
    title: 'Privacy policy',
    paragraphs: [sampleNotice, 'The real page explains what information we keep, why we keep it, and how you can have it deleted.'],
  },
  health: {
    title: 'Consumer health data policy',
    paragraphs: [sampleNotice, 'The real page explains how your health information is protected.'],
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

  app.get('/site/webinars', (_request, reply) =>
    sendPage(
      reply,
      'Webinars',
      html`<h1>Webinars</h1>
          <p>Live talks you can join from your couch, with time for your questions.</p>
          ${webinars.map(
            ({ slug, title, summary }) => html`<p><a href="/site/webinars/${slug}">${title}</a><br />${summary}</p>`,
          )}`,
    ),
  );

  app.get<{ Params: { slug: string } }>('/site/webinars/:slug', ({ params }, reply) => {
    const webinar = webinars.find(({ slug }) => slug === params.slug);
    if (!webinar) throw notFound('webinar');
    // The day is kept as an offset and put into words on each request, not once when the server
    // starts.
    const { title, host, picture, daysFromNow, hour, text } = webinar;
    return sendPage(
      reply,
      title,
      html`<small>Webinar</small>
          <h1>${title}</h1>
          <img src="/media/${picture}" alt="" />
          <p><strong>${dayName(daysFromNow)} at ${hour}</strong><br />${host}</p>
          <p>${text}</p>`,
    );
  });

  // A browser shows PDF files by itself; only the demo's own documents are looked up.
  app.get<{ Querystring: { url?: string } }>('/documents/gview', ({ query, host }, reply) => {
    // `new URL` throws on text it can’t parse, so `canParse` goes first. A missing or malformed
    // `url` leaves `undefined` and ends in the same refusal as a foreign host.
    const address = URL.canParse(query.url ?? '') ? new URL(query.url ?? '') : undefined;
    // Both sides include the port, so `localhost:3000` and `localhost:4000` count as different
    // hosts.
    if (address?.host !== host) throw notFound('document');
    return reply.redirect(address.pathname);
  });

  for (const [path, { title, paragraphs }] of Object.entries(pages)) {
    app.get(`/site/${path}`, (_request, reply) =>
      sendPage(reply, title, html`<h1>${title}</h1>${paragraphs.map((text) => html`<p>${text}</p>`)}`),
    );
  }
}
