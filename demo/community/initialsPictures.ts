/*
 * Serves PNG pictures of initials, drawn on the first request and then kept in memory by their
 * cleaned-up initials for as long as the routes live.
 */
import type { FastifyInstance } from 'fastify';

const grounds = ['#F5EBE7', '#EECCC1', '#DCE6F1'];

/** Pictures of people who have none: their initials, as the activity-feed service draws them. */
export function initialsPictureRoutes(app: FastifyInstance): void {
  const drawn = new Map<string, Buffer>();

  app.get<{ Params: { file: string } }>('/people/images/random_svg/:file', async ({ params }, reply) => {
    // Leaves only letters and digits, so nothing in the name can act as markup inside the SVG:
    // `M-R.png` becomes `MR`.
    const initials = params.file.replace(/\.png$/, '').replace(/[^\p{L}\p{N}]/gu, '').slice(0, 4);
    const picture = drawn.get(initials) ?? (await draw(initials));
    drawn.set(initials, picture);
    return reply.header('cache-control', 'max-age=3600').type('image/png').send(picture);
  });
}

async function draw(initials: string): Promise<Buffer> {
  const { Resvg } = await import('@resvg/resvg-js');
  // The same initials always get the same ground: `M` is 77, and 77 % 3 picks the third. Without
  // initials it is the first.
  const ground = grounds[(initials.codePointAt(0) ?? 0) % grounds.length];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 100 100">
    <path fill="${ground}" d="M0 0h100v100H0z"/>
    <text x="50" y="64" font-family="Inter" font-size="40" text-anchor="middle" fill="#2F5D75">${initials}</text>
  </svg>`;
  const fontFiles = [require.resolve('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf')];
  // With system fonts off, the text depends on the bundled font file alone and looks alike on
  // every machine.
  return Buffer.from(new Resvg(drawing, { font: { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Inter' } }).render().asPng());
}
