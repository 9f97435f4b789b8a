import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { FastifyInstance } from 'fastify';

import { notFound } from '../refusal';

/** Serves the drawings of this folder as PNG, as real servers send their pictures. */
export function pictureRoutes(app: FastifyInstance): void {
  const rendered = new Map<string, Buffer>();

  app.get<{ Params: { '*': string } }>('/media/*', async ({ params }, reply) => {
    const name = params['*'].replace(/\.(png|svg)$/, '');
    const isIcon = name.startsWith('icons/');
    const file = join(__dirname, `${isIcon ? name.slice('icons/'.length) : name}.svg`);
    if (!/^[\w/-]+$/.test(name) || !existsSync(file)) throw notFound('picture');
    void reply.header('cache-control', 'max-age=3600');

    const picture = rendered.get(name) ?? (await renderPng(readFileSync(file, 'utf8'), isIcon));
    rendered.set(name, picture);
    return reply.type('image/png').send(picture);
  });
}

/** An icon is the middle of a wide picture. */
async function renderPng(picture: string, isIcon: boolean): Promise<Buffer> {
  const drawing = isIcon
    ? picture.replace('width="640" height="360" viewBox="0 0 320 180"', 'width="192" height="192" viewBox="70 0 180 180"')
    : picture;
  const { Resvg } = await import('@resvg/resvg-js');
  return Buffer.from(new Resvg(drawing).render().asPng());
}
