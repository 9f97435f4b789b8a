/*
 * Registers the routes that save, list, change and delete a person's bookmarks and notes. The
 * handlers take the account's own array from `bookmarksOf` or `notesOf` and change it in place, so
 * nothing has to be written back. What is posted passes through `read` first, and a field that
 * does not fit ends the request before anything is stored. Two screen routes turn bookmarks into
 * cards: one card per kind with a count, then the bookmarks of a single kind.
 */
import { navigate } from '../actions';
import type { Api } from '../api';
import { perAccount } from '../auth/accounts';
import { idFrom, number, oneOf, optional, read, record, text } from '../input';
import { page } from '../paging';
import { notFound } from '../refusal';
import { treatmentTitle } from '../treatment/treatmentsData';
import { savedTrial, trialTitle } from '../trials/trials';
import type { PageElement } from './homeData';
import { bookmarkCard, bookmarkLabels, sampleNotes, type Bookmark, type Note } from './savedData';
import { everyKindOfElement } from './sampleElements';
import { finishStep } from './stepsData';

const noteFields = {
  type: oneOf('SAVED', 'CLINICAL_TRIAL', 'ACCOUNT', 'TREATMENTS'),
  title: text,
  content: text,
  note_date: optional(text),
  resource_id: optional(number),
  resource_title: optional(text),
};

/** A note as the app sends it, with what only newer apps know of. The backend gives the ids. */
function noteIn(body: unknown) {
  // An id in the body is dropped, so a client can neither choose the id of a new note nor change
  // that of an old one. A body that is no object becomes {} here and is then refused by `read`,
  // because type, title and content are required.
  const { id, ...sent } = record(body) ? body : {};
  // Fields unknown to `noteFields` pass unchecked. A known field sent as null is left out by both
  // halves, so it cannot overwrite a default or an older value.
  const isNew = ([name]: [string, unknown]) => !(name in noteFields);
  return { ...Object.fromEntries(Object.entries(sent).filter(isNew)), ...read(body, noteFields) };
}

/** Bookmarks, the pages that list them, and notes. */
export function savedRoutes(api: Api): void {
  const bookmarksOf = perAccount<Bookmark[]>(() => []);
  const notesOf = perAccount<Note[]>(sampleNotes);
  // Bookmarks and notes of all accounts share this counter. The first new item gets 101, clear of
  // the sample notes 1 and 2.
  let lastId = 100;

  api.get('/bookmark', ({ account, query }) => ({
    data: bookmarksOf(account).filter(({ type }) => !query.type || type === query.type),
  }));

  api.post('/bookmark', ({ account, body }) => {
    const bookmark = {
      id: ++lastId,
      ...read(body, { type: oneOf('clinical-trials', 'news', 'resources', 'treatments'), obj: record }),
    };
    bookmarksOf(account).push(bookmark);
    return { data: bookmark };
  });

  api.delete('/bookmark/:id', ({ account, params }) => remove(bookmarksOf(account), idFrom(params.id), 'bookmark'));

  api.get('/bookmark/screen/list', ({ account, query, origin }) => {
    const bookmarks = bookmarksOf(account);
    // Cards follow the order of `bookmarkLabels`, and kinds without bookmarks are skipped: two
    // news stories and one treatment give "2 saved" under News, then "One saved" under Treatments.
    const overview: PageElement[] = Object.entries(bookmarkLabels).flatMap(([type, label]) => {
      const count = bookmarks.filter((one) => one.type === type).length;
      return count ? [categoryCard(type, label, count, origin)] : [];
    });
    return { ...page(overview.length > 0 ? overview : [nothingSaved], '/bookmark/screen/list', query), screenRenderType: 'cardPageFlatList' };
  });

  api.get('/bookmark/screen/detail', (call) => {
    const { account, query, origin } = call;
    // 'samples' is no kind of bookmark; it shows one of everything instead. Without a
    // `bookmarkType` no bookmark matches and the list is empty.
    const cards =
      query.bookmarkType === 'samples'
        ? everyKindOfElement(origin)
        : bookmarksOf(account)
            .filter(({ type }) => type === query.bookmarkType)
            .map((one) =>
              one.type === 'clinical-trials'
                ? { type: 'clinicalTrialResultsRow', key: String(one.id), item: savedTrial(call, one.obj) }
                : bookmarkCard(one, origin),
            );
    return { ...page(cards, '/bookmark/screen/detail', query), screenRenderType: 'cardPageFlatList' };
  });

  /** Among the saved notes stand those on treatments and trials too. */
  api.get('/note', ({ account, query }) => ({
    data: notesOf(account).filter(({ type }) => !query.type || type === query.type || (query.type === 'SAVED' && type !== 'ACCOUNT')),
  }));

  api.post('/note', ({ account, body }) => {
    // The defaults come first so that what was sent replaces them.
    const note = {
      id: ++lastId,
      note_date: new Date().toISOString(),
      resource_id: null,
      resource_title: null,
      ...noteIn(body),
    };
    // A title that the app sent is kept; a missing one is looked up by the resource's id.
    if (note.type === 'CLINICAL_TRIAL') note.resource_title ??= trialTitle(account, note.resource_id);
    if (note.type === 'TREATMENTS') note.resource_title ??= treatmentTitle(note.resource_id);
    // New notes go to the front, while bookmarks are added at the end.
    notesOf(account).unshift(note);
    finishStep(account, 'first-note');
    return { data: note };
  });

  api.put('/note/:id', ({ account, params, body }) => {
    const note = notesOf(account).find(({ id }) => id === idFrom(params.id));
    if (!note) throw notFound('note');
    // Optional fields that are missing or null keep their old values, but type, title and content
    // must be sent again.
    Object.assign(note, noteIn(body));
  });

  api.delete('/note/:id', ({ account, params }) => remove(notesOf(account), idFrom(params.id), 'note'));
}

function remove(items: { id: number }[], id: number, what: string): void {
  const index = items.findIndex((item) => item.id === id);
  // Without this check, an index of -1 would make `splice` take away the last item.
  if (index < 0) throw notFound(what);
  items.splice(index, 1);
}

const nothingSaved: PageElement = {
  key: 'nothing',
  type: 'subtitleRow',
  subtitle: 'Nothing here yet. Open a news story or a clinical trial and tap its bookmark to save it.',
};

function categoryCard(type: string, label: string, count: number, origin: string) {
  return {
    type: 'smallCard',
    key: type,
    title: label,
    body: count === 1 ? 'One saved' : `${count} saved`,
    heroImageUrl: `${origin}/media/books`,
    action: navigate('SavedDetail', { category: type, title: label }),
  };
}
