import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { FastifyInstance } from 'fastify';

import { notFound } from '../refusal';

/** Serves the drawings of this folder as they are to browsers, and as PNG to phones, whose image views don't read SVG. */
export function pictureRoutes(app: FastifyInstance): void {
  const rendered = new Map<string, Buffer>();

  app.get<{ Params: { '*': string } }>('/media/*', async ({ params, headers }, reply) => {
    const name = params['*'].replace(/\.(png|svg)$/, '');
    const file = join(__dirname, `${name}.svg`);
    if (!/^[\w/-]+$/.test(name) || !existsSync(file)) throw notFound('picture');
    void reply.headers({ vary: 'Accept', 'cache-control': 'max-age=3600' });
    if (headers.accept?.includes('image/svg+xml')) return reply.type('image/svg+xml').send(readFileSync(file));

    const picture = rendered.get(name) ?? (await renderPng(readFileSync(file)));
    rendered.set(name, picture);
    return reply.type('image/png').send(picture);
  });
}

async function renderPng(drawing: Buffer): Promise<Buffer> {
  const { Resvg } = await import('@resvg/resvg-js');
  return Buffer.from(new Resvg(drawing).render().asPng());
}
