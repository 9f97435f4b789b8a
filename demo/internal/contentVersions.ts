/*
 * Makes up a history of versions for a few pages and lets staff open one of them. Nothing is
 * stored: `versionsOf` works out the same names on each call, which is why `versionOf` can find a
 * version again by its name. Names outside the test pages and `articles` are refused.
 */
import type { Api } from '../api';
import type { ContentGraph } from '../content/articles';
import { notFound } from '../refusal';
import { testPageNames } from './testPages';

interface Version {
  versionName: string;
  status: string;
}

const articles = ['fatigue', 'sleep', 'words-you-will-hear'];
/**
 * Newest first: the draft is version 5 and the archived one version 1.
 */
const usualStatuses = ['draft', 'test', 'live', 'live', 'archived'];
const hourMilliseconds = 3_600_000;
/**
 * Months count from 0, so this is in January.
 */
const firstVersion = Date.UTC(2024, 0, 15, 9);

/** Editors keep every version of a page; staff look at those that readers don't see yet. */
export function contentVersionRoutes(api: Api): void {
  api.get('/dynamic-content/content-group-names', () => ({ names: [...testPageNames(), ...articles] }));

  api.get('/dynamic-content/versions', ({ query }) => versionsOf(query.contentGroupName));
}

/** The page says itself which version it is. */
export function versionOf(name: string, document: ContentGraph, versionName: string): ContentGraph {
  const version = versionsOf(name).find((one) => one.versionName === versionName);
  const page = document.pages[document.entry];
  if (!version || !page) throw notFound('version');
  const notice = { type: 'markdown', markdown: `**${version.status.toUpperCase()}** version ${versionName}` };
  // Copies each level it changes, so the notice doesn't end up in the document that was passed in.
  return { ...document, pages: { ...document.pages, [document.entry]: { ...page, content: [notice, ...page.content] } } };
}

/** One page has been changed a thousand times, once under a name without a time. */
function versionsOf(name = ''): Version[] {
  if (![...testPageNames(), ...articles].includes(name)) throw notFound('content group');
  if (name !== 'style-markdown-example') return usualStatuses.map((status, index) => version(usualStatuses.length - index, status));
  // Numbers 0 to 993, oldest first. With 'imported' and the five newest, 1000 to 1004, that makes
  // a thousand.
  const older = Array.from({ length: 994 }, (_, index) => version(index, 'archived'));
  const newest = ['live', 'in translation', 'test', 'live', 'draft'].map((status, index) => version(1000 + index, status));
  return [...older, { versionName: 'imported', status: 'archived' }, ...newest];
}

function version(number: number, status: string): Version {
  // Versions lie 20 hours apart. Number 1 falls at 5:00 on the day after the first; without
  // dashes, colons and fractions its name ends in 'T050000Z-v1'.
  const time = new Date(firstVersion + number * 20 * hourMilliseconds).toISOString().replace(/[-:]|\.\d+/g, '');
  return { versionName: `${time}-v${number}`, status };
}
