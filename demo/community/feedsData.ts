/*
 * Holds the fixed list of feeds and shapes it for one reader. `feedFor` turns a single entry into
 * texts, picture addresses under `origin` and, where the diagnosis matches, a reason for showing
 * it; `feedsByCategory` does so for both groups. The entries themselves stay unchanged, so readers
 * can share them.
 */
import { diseaseInSentence } from '../treatment/diseasesData';

interface Feed {
  /** Also what the app calls the feed by, once something was shared to it. */
  feed_id: string;
  display_name: string;
  description: string;
  /** Pictures of `media`; the app has its own for a feed without them. */
  icon?: string;
  cover?: string;
  /** Whose diagnosis it is about. */
  disease?: string;
}

const byDiagnosis: Feed[] = [
  {
    feed_id: 'breast-cancer',
    display_name: 'Living with breast cancer',
    description: 'From the first scan to the years after. Ask what you’d ask a friend who’s been there.',
    icon: 'community/blossom',
    cover: 'garden',
    disease: 'breast_cancer',
  },
  {
    feed_id: 'lung-cancer',
    display_name: 'Living with lung cancer',
    description: 'Room to breathe: questions, good days, and the other kind.',
    icon: 'community/kite',
    cover: 'kite',
    disease: 'non_small_cell_lung_cancer',
  },
  {
    feed_id: 'prostate-cancer',
    display_name: 'Living with prostate cancer',
    description: 'Straight talk about waiting, choosing, and getting on with life.',
    icon: 'community/oak',
    cover: 'path',
    disease: 'prostate_cancer',
  },
];

const forEveryone: Feed[] = [
  {
    feed_id: 'treatment-days',
    display_name: 'Treatment days',
    description: 'What helps before, during, and after. Tips from people who know the waiting room well.',
    icon: 'community/cup',
    cover: 'hammock',
  },
  {
    feed_id: 'caregivers',
    display_name: 'For caregivers',
    description: 'You hold a lot together. Let someone hold a little of it with you.',
    icon: 'community/umbrella',
    cover: 'two-cups',
  },
  {
    feed_id: 'small-joys',
    display_name: 'Small joys',
    description: 'One good thing a day, no matter how small.',
  },
];

/**
 * The order here sets the numeric ids that `feedFor` hands out: `breast-cancer` is 1 and
 * `small-joys` is 6. A feed inserted in between shifts those after it.
 */
export const feeds: readonly Feed[] = [...byDiagnosis, ...forEveryone];

export function feedFor(feed: Feed, disease: string | undefined, origin: string) {
  // `disease` is taken out so that `texts` doesn't carry it into the answer. The feed must be an
  // object from `feeds` itself, since `indexOf` would not find a copy and the id would be 0.
  const { icon, cover, disease: about, ...texts } = feed;
  return {
    id: feeds.indexOf(feed) + 1,
    ...texts,
    icon_image_url: icon && `${origin}/media/${icon}`,
    hero_image_url: cover && `${origin}/media/${cover}`,
    justifier: about && about === disease ? `Because you told us about ${diseaseInSentence(disease)}` : undefined,
  };
}

/** Everybody reads all of them, that about their own diagnosis first. */
export function feedsByCategory(disease: string | undefined, origin: string) {
  const isOwn = (feed: Feed) => Number(feed.disease === disease);
  const shown = (list: Feed[]) => list.map((feed) => feedFor(feed, disease, origin));
  // Sorts a copy, as `sort` would otherwise reorder the shared list for the next reader. Equal
  // entries keep their order, so `prostate_cancer` gives prostate, breast, lung.
  return {
    'By diagnosis': shown([...byDiagnosis].sort((one, other) => isOwn(other) - isOwn(one))),
    'For everyone': shown(forEveryone),
  };
}
