import { existsSync, readFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { fastify, type FastifyInstance } from 'fastify';

import { aiRoutes } from './ai/ai';
import { createApi, type Api } from './api';
import { sampleAccounts } from './auth/accountsData';
import { signInRoutes } from './auth/signIn';
import { userPoolRoutes } from './auth/userPool';
import { userRoutes } from './auth/users';
import { Backend } from './backend';
import { communityRoutes } from './community/community';
import { initialsPictureRoutes } from './community/initialsPictures';
import { careTeamRoutes } from './careTeam/careTeam';
import { articleRoutes } from './content/articles';
import { homeRoutes } from './content/home';
import { newsRoutes } from './content/news';
import { savedRoutes } from './content/saved';
import { genomicRoutes } from './genomics/genomics';
import { campaignRoutes } from './internal/campaigns';
import { contentVersionRoutes } from './internal/contentVersions';
import { journeyToolRoutes } from './internal/journeyTools';
import { recordToolRoutes } from './internal/recordTools';
import { testPageRoutes } from './internal/sitePages';
import { journeyRoutes } from './journeys/journey';
import { questionnaireRoutes } from './journeys/questionnaires';
import { pictureRoutes } from './media/pictures';
import { medicationRoutes } from './medications/medications';
import { messageRoutes } from './messages/messages';
import { navigationRoutes } from './navigation/navigation';
import { onboardingRoutes } from './onboarding/onboarding';
import { controlsPage } from './pages/controls';
import { html, sendPage } from './pages/html';
import { mailboxPage } from './pages/mailboxPage';
import { siteRoutes } from './pages/site';
import { socialSignInRoutes } from './pages/socialSignIn';
import { videoRoutes } from './pages/video';
import { authorizationFormRoutes } from './records/authorizationForms';
import { institutionRoutes } from './records/institutions';
import { placeRoutes } from './records/places';
import { portalConnectionRoutes } from './records/portalConnection';
import { recordRoutes } from './records/records';
import { notFound } from './refusal';
import { carePlanRoutes } from './profile/carePlan';
import { prepareRequests } from './requests';
import { switchRoutes } from './switchRoutes';
import { feelingRoutes } from './symptoms/feelings';
import { symptomRoutes } from './symptoms/symptoms';
import { treatmentRoutes } from './treatment/treatment';
import { trialRoutes } from './trials/trials';

export { sampleAccounts };

export type DemoBackend = Awaited<ReturnType<typeof startDemoBackend>>;

interface Options {
  /** Without one, the port at which tests let their app look for the backend; 0 takes any free one. */
  port?: number;
  host?: (typeof loopbackHosts)[number];
  /** Folder of the built app; it may appear later. */
  webRoot?: string;
  quiet?: boolean;
}

const loopbackHosts = ['127.0.0.1', 'localhost', '::1'] as const;

/**
 * Starts a backend of its own with fresh sample data. It is for trying and testing the app: it hears this machine only,
 * and forgets everything when it stops.
 */
export async function startDemoBackend({ port = portOfTests(), host = '127.0.0.1', webRoot, quiet = false }: Options = {}) {
  if (!loopbackHosts.includes(host)) throw new Error(`The demo backend listens on loopback only, not on ${host}.`);
  const announce = quiet ? () => {} : (line: string) => console.log(line);
  const backend = new Backend(announce, quiet);

  const app = fastify({
    forceCloseConnections: true,
    // A test's next backend has the same port: no client may send to a connection that it kept from the one before.
    maxRequestsPerSocket: webRoot ? 0 : 1,
    bodyLimit: 5_000_000,
    routerOptions: { ignoreTrailingSlash: true },
    // Some addresses carry a whole text.
    http: { maxHeaderSize: 65_536 },
  });
  prepareRequests(app, backend, announce);
  await app.register(async (scope) => addApi(createApi(scope, backend), backend), { prefix: '/api' });
  userPoolRoutes(app, backend);
  addPages(app, backend);
  app.addHook('onClose', () => backend.portal.stop());
  if (webRoot) await serveBuiltApp(app, webRoot);

  await app.listen({ port, host });
  const address = app.server.address() as AddressInfo;
  const origin = `http://${host === '::1' ? '[::1]' : host}:${address.port}`;
  announce(`Demo backend on ${origin}: for trying and testing on this machine only, never for production.`);
  const { switches, mailbox, sessions } = backend;
  return { origin, stop: () => app.close(), switches, mailbox, sessions };
}

function portOfTests(): number {
  return Number(new URL(process.env.ZORVANE_DEMO_ORIGIN ?? 'http://127.0.0.1:0').port);
}

function addApi(api: Api, backend: Backend): void {
  userRoutes(api, backend);
  signInRoutes(api, backend);
  navigationRoutes(api, backend);
  messageRoutes(api, backend);
  homeRoutes(api, backend);
  articleRoutes(api);
  newsRoutes(api);
  savedRoutes(api);
  journeyRoutes(api);
  questionnaireRoutes(api);
  treatmentRoutes(api);
  trialRoutes(api);
  careTeamRoutes(api);
  genomicRoutes(api);
  recordRoutes(api, backend);
  authorizationFormRoutes(api);
  portalConnectionRoutes(api, backend);
  institutionRoutes(api);
  onboardingRoutes(api);
  carePlanRoutes(api);
  communityRoutes(api, backend);
  medicationRoutes(api);
  symptomRoutes(api);
  feelingRoutes(api);
  aiRoutes(api, backend);
  campaignRoutes(api);
  contentVersionRoutes(api);
  journeyToolRoutes(api);
  recordToolRoutes(api);
  switchRoutes(api, backend);
}

function addPages(app: FastifyInstance, backend: Backend): void {
  socialSignInRoutes(app, backend);
  mailboxPage(app, backend);
  controlsPage(app, backend);
  siteRoutes(app);
  testPageRoutes(app);
  placeRoutes(app);
  videoRoutes(app);
  pictureRoutes(app);
  initialsPictureRoutes(app);
  for (const [file, type] of [
    ['style.css', 'text/css'],
    ['controlsScript.js', 'text/javascript'],
  ] as const) {
    app.get(`/pages/${file}`, (_request, reply) => reply.type(type).send(readFileSync(join(__dirname, 'pages', file))));
  }
}

async function serveBuiltApp(app: FastifyInstance, webRoot: string): Promise<void> {
  const { default: fastifyStatic } = await import('@fastify/static');
  await app.register(fastifyStatic, { root: webRoot });
  app.setNotFoundHandler((request, reply) => {
    if (request.method !== 'GET' || request.url.startsWith('/api/')) throw notFound('path');
    if (existsSync(join(webRoot, 'index.html'))) return reply.sendFile('index.html');
    return sendPage(reply.code(503).header('refresh', '2'), 'Zorvane', html`<p>The app is being built. It opens by itself.</p>`);
  });
}

if (require.main === module) {
  startDemoBackend({ port: Number(process.env.PORT ?? 4600) }).catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
}
