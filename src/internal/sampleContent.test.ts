/*
 * Checks the sample campaigns and cards against a demo backend, so that no tool opens a page or
 * picture that isn't there. The backend starts once before the tests and stops after them.
 */
import { buildSettings, demoOrigin } from '#/platform/buildSettings';

import { startDemoBackend, type DemoBackend } from '../../demo/server';
import {
  CAMPAIGNS_AFTER_GENERIC_TRIALS,
  CAMPAIGNS_BEFORE_GENERIC_TRIALS,
  GENERIC_TRIAL_PAGES,
} from './campaigns/campaignTools';
import { SAMPLE_CARD_ELEMENTS, SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS } from './cards/sampleCards';
import { CARD_PAGE_SAMPLE, FLAT_LIST_SAMPLE, SECTION_LIST_SAMPLE } from './cards/samplePages';

let backend: DemoBackend;
beforeAll(async () => {
  // Listens on the port named in the demo origin, because the addresses in the samples are fixed
  // and must reach this backend.
  backend = await startDemoBackend({ port: Number(new URL(demoOrigin()).port), quiet: true });
});
afterAll(() => backend.stop());

test('every page, picture and link of the samples is there', async () => {
  const campaigns = [...CAMPAIGNS_BEFORE_GENERIC_TRIALS, ...CAMPAIGNS_AFTER_GENERIC_TRIALS];
  const cards = [SAMPLE_CARD_ELEMENTS, CARD_PAGE_SAMPLE, FLAT_LIST_SAMPLE, SECTION_LIST_SAMPLE];
  // As text, the samples can be searched at any depth without knowing their shape.
  // `JSON.stringify` puts no space after the colon, which the pattern for targets relies on.
  const samples = JSON.stringify([campaigns, GENERIC_TRIAL_PAGES, cards]);
  const targets = [...samples.matchAll(/"target":"([^"]+)"/g)].map(([, target]) => target);
  const links = [...samples.matchAll(/"(http[^"]+)"/g)].map(([, link]) => link ?? '');
  const addresses = new Set([...targets.map((target) => `${buildSettings.zorvixApiUrl}/content/${target}.json`), ...links]);
  // Guards against patterns that find nothing, as an empty set would pass the checks below.
  expect(addresses.size).toBeGreaterThan(30);

  const answers = await Promise.all([...addresses].map(async (address) => [address, (await fetch(address)).ok] as const));
  // Comparing with an empty list makes a failure print the missing addresses.
  expect(answers.filter(([, isFound]) => !isFound)).toEqual([]);
  expect(links.every((link) => link.startsWith(backend.origin))).toBe(true);
});

test('both lists of cards hold the same, but for the reports', () => {
  const typesOf = (elements: typeof SAMPLE_CARD_ELEMENTS) => elements.map(({ type }) => type);
  expect(typesOf(SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS)).toEqual(typesOf(SAMPLE_CARD_ELEMENTS));
  // Looks for the quoted key anywhere in an element, nested ones included. Only spacers and
  // dividers may lack it, and both must occur.
  const silent = SAMPLE_CARD_ELEMENTS_WITH_ANALYTICS.filter((element) => !/"analytics(Info)?"/.test(JSON.stringify(element)));
  expect(new Set(typesOf(silent))).toEqual(new Set(['spacer', 'divider']));
});
