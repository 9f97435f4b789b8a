/*
 * Serves a page that passes off a still picture from `/media/` as a video by letting it drift in a
 * CSS animation. The class `playing` on the body is the only state: it runs the animation and
 * hides the button, and both the button and `autoplay=1` in the address set it.
 */
import type { FastifyInstance } from 'fastify';

import { html, sendPage } from './html';

/** Stands in for the host of embedded videos: a drawn scene that moves, with a button that starts and stops it. */
export function videoRoutes(app: FastifyInstance): void {
  // The picture is 110% as wide as its frame and moves by 9% of its own width, which is 9.9% of
  // the frame, so its edge stays just out of sight.
  app.get<{ Params: { name: string } }>('/video/embed/:name', ({ params }, reply) =>
    sendPage(
      reply,
      'Video',
      html`<style>
            body { display: grid; margin: 0; padding: 0; max-width: none; height: 100vh; place-items: center; background: #162937; }
            div { width: min(100vw, 100vh * 16 / 9); aspect-ratio: 16 / 9; overflow: hidden; }
            img { width: 110%; max-width: none; height: 100%; object-fit: cover; border-radius: 0; animation: drift 12s ease-in-out infinite alternate paused; }
            .playing img { animation-play-state: running; }
            button { position: fixed; left: 50%; top: 50%; transform: translate(-50%, -50%); }
            .playing button { opacity: 0; }
            @keyframes drift { to { transform: translateX(-9%); } }
          </style>
          <div><img src="/media/${params.name}" alt="" /></div>
          <button type="button" onclick="document.body.classList.toggle('playing')">Play</button>
          <script>
            if (location.search.includes('autoplay=1')) document.body.classList.add('playing');
          </script>`,
    ),
  );
}
