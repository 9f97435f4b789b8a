/*
 * Builds the element list of the resources page and finds which article follows another, both from
 * the same shelves. A shelf becomes a cluster under its title, and the order of its names sets the
 * cards on the page as well as the reading order, so moving a name changes both. A name belongs on
 * one shelf only, because the lookup stops at the first shelf that holds it.
 */
import { navigate } from '../actions';
import { diseaseInSentence } from '../treatment/diseasesData';
import { articleCard } from './articleFiles';
import type { PageElement } from './homeData';

/** Articles that one reads one after the other. */
const shelves = {
  'Everyday life': ['eating-when-nothing-tastes-right', 'sleep', 'a-short-walk'],
  'How you’re feeling': ['fatigue', 'anxiety', 'depression'],
  'Understanding treatment': ['words-you-will-hear', 'second-opinion', 'clinical-trials-explained'],
};

/** What to read after an article; nothing after the last of its shelf. */
export function articleAfter(name: string): string | undefined {
  // A name on no shelf falls back to an empty list, so the next line gives undefined instead of
  // throwing.
  const shelf = Object.values(shelves).find((names) => names.includes(name)) ?? [];
  // For 'sleep' the index is 1, so 'a-short-walk' at 2 follows; for 'a-short-walk' the next index
  // is 3, past the end, which gives undefined.
  return shelf[shelf.indexOf(name) + 1];
}

export function discoverOrder(disease: string | undefined, origin: string): PageElement[] {
  return [
    {
      type: 'cluster',
      key: 'start',
      elements: [
        {
          type: 'titleRow',
          key: 'title',
          title: 'Start here',
          subtitle: `Picked for people living with ${diseaseInSentence(disease)}`,
        },
        {
          type: 'carousel',
          key: 'carousel',
          items: ['questions-for-your-care-team', 'talking-with-children', 'for-caregivers'].map((name) =>
            articleCard('fullBleedCard', name, origin),
          ),
        },
      ],
    },
    ...Object.entries(shelves).map(([title, names]) => ({
      type: 'cluster',
      key: title,
      elements: [{ type: 'titleRow', key: 'title', title }, ...names.map((name) => articleCard('compactCard', name, origin))],
    })),
    {
      type: 'cluster',
      key: 'kept',
      elements: [
        { type: 'titleRow', key: 'title', title: 'Your bookmarks and notes' },
        {
          type: 'navigationListCompactCard',
          key: 'saved',
          icon: 'bookmark-outline',
          title: 'Bookmarks',
          action: navigate('Saved'),
        },
        {
          type: 'navigationListCompactCard',
          key: 'notes',
          icon: 'pencil-outline',
          title: 'My notes',
          action: navigate('SavedNotes'),
        },
      ],
    },
  ];
}
