/*
 * Holds the shapes of bookmarks and notes, the labels of the bookmark kinds, and the notes an
 * account starts with. `bookmarkCard` builds a card from whatever object the app saved, so it
 * tests each value before using it.
 */
import { navigatePush } from '../actions';
import type { Account } from '../auth/accounts';
import { daysFromToday } from '../dates';
import { record, text } from '../input';
import { journalNotes } from '../profile/journalData';
import { treatmentNotes } from '../treatment/notesData';
import type { PageElement } from './homeData';

export interface Bookmark {
  id: number;
  type: BookmarkType;
  /**
   * Kept as the app sent it; the route checks no more than that it is an object.
   */
  obj: Record<string, unknown>;
}

export interface Note {
  id: number;
  type: string;
  title: string;
  content: string;
  note_date: string;
  resource_id: number | null;
  resource_title: string | null;
}

/**
 * Follows the keys of the labels. A new kind must also be added to the list that POST /bookmark
 * accepts.
 */
type BookmarkType = keyof typeof bookmarkLabels;

export const bookmarkLabels = {
  news: 'News',
  resources: 'Resources',
  'clinical-trials': 'Clinical trials',
  treatments: 'Treatments',
};

/** A saved page as a card that opens it again. */
export function bookmarkCard({ id, type, obj }: Bookmark, origin: string): PageElement {
  const { title, picture } = record(obj.bookmarkContent) ? obj.bookmarkContent : {};
  // The first string wins: a missing link falls back to `uri`. With neither, the card gets no
  // action.
  const uri = [obj.link, obj.uri].find(text) ?? '';
  return {
    type: 'smallCard',
    key: String(id),
    title: [title, obj.display_name, obj.title].find(text) ?? uri,
    heroImageUrl: `${origin}/media/${text(picture) ? picture : 'books'}`,
    action: uri
      ? navigatePush(type === 'news' ? 'NewsWebView' : 'GenericWebView', { uri, bookmarkContent: obj.bookmarkContent })
      : undefined,
  };
}

/** People who have been here for a while have written something down. */
export function sampleNotes(account: Account): Note[] {
  const note = { type: 'SAVED', resource_id: null, resource_title: null };
  const notes = [
    {
      ...note,
      id: 2,
      title: 'For Thursday',
      content: 'Ask about the new pills. With food or without?',
      note_date: daysFromToday(-2),
    },
    {
      ...note,
      id: 1,
      title: 'Phone numbers',
      content: 'Infusion center: on the yellow card.\nPharmacy closes at six.',
      note_date: daysFromToday(-16),
    },
  ];
  // ISO dates in UTC sort as plain text, so `>` compares times. Somebody who joined five days ago
  // gets "For Thursday", from two days ago, but not "Phone numbers", from sixteen.
  return [...notes, ...journalNotes(account), ...treatmentNotes(account)].filter(({ note_date }) => note_date > account.joinedAt.toISOString());
}
