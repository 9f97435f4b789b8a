import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { FastifyInstance } from 'fastify';

import { notFound } from '../refusal';

/** Serves the drawings of this folder as PNG, as real servers send their pictures. */
export function pictureRoutes(app: FastifyInstance): void {
  const rendered = new Map<string, Buffer>();

  app.get<{ Params: { '*': string } }>('/media/*', async ({ params }, reply) => {
    const name = params['*'].replace(/\.(png|svg)$/, '');
    const file = join(__dirname, `${name}.svg`);
    if (!/^[\w/-]+$/.test(name) || !existsSync(file)) throw notFound('picture');
    void reply.header('cache-control', 'max-age=3600');

    const picture = rendered.get(name) ?? (await renderPng(readFileSync(file)));
    rendered.set(name, picture);
    return reply.type('image/png').send(picture);
  });
}

async function renderPng(drawing: Buffer): Promise<Buffer> {
  const { Resvg } = await import('@resvg/resvg-js');
  return Buffer.from(new Resvg(drawing).render().asPng());
}
