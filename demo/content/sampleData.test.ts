/*
 * Follows the demo backend's answers like a crawler, once per sample account, and checks that
 * nothing shown is a dead end. It starts from a fixed list of pages, collects route names and
 * links from the answers, and queues the content documents that they mention. The routes are
 * checked against the app's own screens, and the links are fetched at the end.
 */
import { BOTTOM_TAB_SCREENS, ROOT_SCREENS, TOP_TAB_SCREENS } from '../../src/app/screens/routes';
import { record, text } from '../input';
import { sampleAccounts, startDemoBackend, type DemoBackend } from '../server';
import { signIn } from '../testClient';
import { homeSections } from './homeData';

let backend: DemoBackend;

beforeAll(async () => {
  // One backend serves all accounts, so what one run changes there would be visible to the next.
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

const pages = [
  ...Object.keys(homeSections).map((name) => `/home/${name}`),
  '/home/componentOrder',
  '/resources/componentOrder',
  '/journeys/currentSteps',
  '/journeys/allSteps',
  '/news?limit=100',
  '/stream-activity-feeds/feeds/followed',
  '/stream-activity-feeds/feeds/breast-cancer/activities',
  '/messages/list',
  '/modals/modal/Home?relaunchCount=5',
  '/app-actions',
  '/navigation/structure',
  '/onboarding/content',
  '/longitudinal-journey/state',
  '/bookmark/screen/detail?bookmarkType=samples&limit=100',
  '/diseases/search?ignorePagination=true',
];

test.each(sampleAccounts().map(({ email }) => email))('all that %s is shown leads somewhere', async (email) => {
  const person = await signIn(backend, email);
  const structure = await person.get('/navigation/structure');
  // A route counts as open if the app has a screen by that name and the navigation structure for
  // this person doesn't hide it.
  const isOpen = (route: string) =>
    route in { ...ROOT_SCREENS, ...BOTTOM_TAB_SCREENS, ...TOP_TAB_SCREENS } &&
    !(record(structure[route]) && structure[route].hide);

  const routes = new Set<string>();
  const links = new Set<string>();
  const waiting = [...pages];
  const seen = new Set<string>();
  // The queue grows while it is worked through, and `seen` ends the loop when documents point to
  // each other.
  for (let path = waiting.pop(); path; path = waiting.pop()) {
    if (seen.has(path)) continue;
    seen.add(path);
    const { status, body } = await person.send('GET', path);
    // Comparing the pair puts the failing path into the test's message.
    expect([path, status]).toEqual([path, 200]);
    visit(body, (name, value) => {
      if (name === 'routeName') routes.add(value);
      if (value.startsWith(backend.origin)) links.add(value);
      // Inside a content document, `target` may name another page of the same document, such as
      // 'second', so it is followed only from other answers.
      if (name === 'target' && !path.startsWith('/content/')) waiting.push(`/content/${value}.json`);
      if (name === 'onboardingIntroContentGroupName') waiting.push(`/content/${value}.json`);
    });
  }

  expect([...routes].filter((route) => !isOpen(route))).toEqual([]);
  const answers = await Promise.all([...links].map(async (link) => [link, (await fetch(link)).ok] as const));
  expect(answers.filter(([, isFound]) => !isFound)).toEqual([]);
  // Without this, a crawl that found no links would pass.
  expect(links.size).toBeGreaterThan(20);
});

/**
 * Reports text entries with their field name at any depth. Array items are reported under their
 * index, and numbers, booleans and null end the descent.
 */
function visit(value: unknown, tell: (name: string, value: string) => void): void {
  if (typeof value !== 'object' || value === null) return;
  for (const [name, entry] of Object.entries(value)) {
    if (text(entry)) tell(name, entry);
    else visit(entry, tell);
  }
}
