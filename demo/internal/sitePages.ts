import type { FastifyInstance } from 'fastify';

import { html, sendPage } from '../pages/html';

/** Pages of the web site that only the internal tools open. */
export function testPageRoutes(app: FastifyInstance): void {
  app.get('/site/pixel-testing', (_request, reply) =>
    sendPage(reply, 'Pixel testing', html`<h1>Pixel testing</h1><p>This page has fired a test pixel.</p><img src="/site/tag" alt="" />`),
  );

  app.get('/site/reflexology', (_request, reply) =>
    sendPage(
      reply,
      'Reflexology',
      html`<h1>Reflexology</h1>
        <p>Some people like to have their feet massaged during treatment. It can help them to relax.</p>
        <p>It does not treat cancer. Ask your care team first if your feet are numb or swollen.</p>`,
    ),
  );

  app.get('/site/sample.pdf', async (_request, reply) => {
    const { default: PDFDocument } = await import('pdfkit');
    const document = new PDFDocument({ size: 'LETTER', margin: 56, info: { Title: 'A sample document' } });
    document.fontSize(22).text('A sample document').moveDown().fontSize(12).text('It has one page, and this is all that it says.').end();
    return reply.type('application/pdf').send(document);
  });
}
