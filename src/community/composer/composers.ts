import { createWatched, type Watched } from '#/base/watched';

/** What is being edited: a post, whose text lives in an item of its collection, or a comment. */
export interface MessageInputEditing {
  id: string;
  collectionItemId?: string;
  text: string;
}

/** Sends a text and shows what was stored. */
export type Sending = (content: { feedId: string; message: string }) => Promise<{ id: string }>;

/** One text until it has been sent or discarded. There is no other copy of it. */
export interface Draft {
  /** What it changes; something new has nothing here. */
  editing?: MessageInputEditing;
  text: Watched<string>;
  /** Meanwhile it stands still. */
  isSending: Watched<boolean>;
  /** One for all tries: it knows what an earlier one may have stored. */
  send?: Sending;
}

/** Where people write about one thing. Something new and changes of what they wrote before wait there side by side. */
export interface Composer {
  shown: Watched<Draft>;
  setText: (text: string) => void;
  /** Shows the text of what is to be changed, as far as the person has changed it already. */
  setEditing: (target?: MessageInputEditing) => void;
  /** Shows what is new again. */
  clearEditingState: () => void;
  /** Discards what is shown. */
  resetInput: () => void;
  remove: (draft: Draft) => void;
  /** What was to be changed is gone. */
  forgetEditing: (id: string) => void;
}

function createDraft(text: string, editing?: MessageInputEditing): Draft {
  return { editing, text: createWatched(text), isSending: createWatched(false) };
}

export function createComposer(firstText = ''): Composer {
  const changes = new Map<string, Draft>();
  let newText = createDraft(firstText);
  const shown = createWatched(newText);

  function remove(draft: Draft) {
    if (draft.editing) changes.delete(draft.editing.id);
    else if (draft === newText) newText = createDraft(firstText);
    if (draft === shown.get()) shown.set(newText);
    // Whoever still offers to send it finds nothing.
    draft.text.set('');
  }

  function edit(target: MessageInputEditing) {
    const begun = changes.get(target.id);
    const draft = begun && begun.text.get() !== begun.editing?.text ? begun : createDraft(target.text, target);
    changes.set(target.id, draft);
    shown.set(draft);
  }

  const clearEditingState = () => shown.set(newText);
  return {
    shown,
    setText: (text) => shown.get().text.set(text),
    setEditing: (target) => (target ? edit(target) : clearEditingState()),
    clearEditingState,
    resetInput: () => remove(shown.get()),
    remove,
    forgetEditing(id) {
      const draft = changes.get(id);
      if (draft) remove(draft);
    },
  };
}

const composers = new Map<string, Composer>();

/** A composer outlives its page: what couldn't be sent is found there again. */
export function composerNamed(name: string, firstText?: string): Composer {
  const composer = composers.get(name) ?? createComposer(firstText);
  composers.set(name, composer);
  return composer;
}

export const newPostIn = (feedId: string) => `post in ${feedId}`;
export const commentOn = (activityId: string) => `comment on ${activityId}`;
/** A question that the AI has drafted. Only its words tell it from others: one answer can come with several. */
export const questionFrom = (draft = '') => `question ${draft}`;

/** For a logout. */
export function discardDrafts(): void {
  for (const composer of composers.values()) {
    composer.clearEditingState();
    composer.resetInput();
  }
  composers.clear();
}
