import { createContext, type PropsWithChildren, useContext } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';

import { sending } from './composer/sending';
import { closeConfirmProfileModal } from './confirmProfileModal';

/** State that every composer of the community shares: there is one composed text for the whole app. */

interface MessageInput {
  /** A composer is active, or the comment field is asked to take the focus. */
  visible: Watched<boolean>;
  setMessageInputVisible: (visible: boolean) => void;
  /** A back control asks to leave the page through the discard question. */
  back: Watched<boolean>;
  setPressedBack: (pressed: boolean) => void;
}

const visible = createWatched(false);
const back = createWatched(false);
const messageInput: MessageInput = { visible, setMessageInputVisible: visible.set, back, setPressedBack: back.set };

const MessageInputContext = createContext<MessageInput>({
  visible: createWatched(false),
  setMessageInputVisible: outsideProvider('setMessageInputVisible', 'MessageInputContext'),
  back: createWatched(false),
  setPressedBack: outsideProvider('setPressedBack', 'MessageInputContext'),
});

export function MessageInputProvider({ children }: PropsWithChildren) {
  return <MessageInputContext.Provider value={messageInput}>{children}</MessageInputContext.Provider>;
}

export function useMessageInputContext() {
  const { visible, back, ...setters } = useContext(MessageInputContext);
  return { messageInputVisible: useWatched(visible), pressedBack: useWatched(back), ...setters };
}

/** The same for those who act on the flags without being drawn again. */
export const useMessageInput = () => useContext(MessageInputContext);

/** What is being edited: a post, whose text lives in an item of its collection, or a comment. */
export interface MessageInputEditing {
  id: string;
  collectionItemId?: string;
  text: string;
}

interface Draft {
  text: string;
  editing?: MessageInputEditing;
}

interface MessageInputText {
  draft: Watched<Draft>;
  setText: (text: string) => void;
  /** The text of what is to be changed becomes the composed one. */
  setEditing: (target?: MessageInputEditing) => void;
  /** Leaves the text. */
  clearEditingState: () => void;
  resetInput: () => void;
}

const NO_DRAFT: Draft = { text: '' };
const draft = createWatched(NO_DRAFT);

const messageInputText: MessageInputText = {
  draft,
  setText: (text) => draft.set({ ...draft.get(), text }),
  setEditing: (editing) => draft.set({ text: editing?.text || draft.get().text, editing }),
  clearEditingState: () => messageInputText.setEditing(undefined),
  resetInput: () => draft.set(NO_DRAFT),
};

const MessageInputTextContext = createContext<MessageInputText>({
  draft: createWatched(NO_DRAFT),
  setText: outsideProvider('setText', 'MessageInputTextContext'),
  setEditing: outsideProvider('setEditing', 'MessageInputTextContext'),
  clearEditingState: outsideProvider('clearEditingState', 'MessageInputTextContext'),
  resetInput: outsideProvider('resetInput', 'MessageInputTextContext'),
});

export function MessageInputTextProvider({ children }: PropsWithChildren) {
  return <MessageInputTextContext.Provider value={messageInputText}>{children}</MessageInputTextContext.Provider>;
}

export function useMessageInputTextContext() {
  const { draft: watched, ...operations } = useContext(MessageInputTextContext);
  const { text, editing } = useWatched(watched);
  return { text, editing, ...operations };
}

/** The same for those who needn't be drawn again at each letter. */
export const useMessageInputText = () => useContext(MessageInputTextContext);

/** For a logout: what was written and begun is nobody else's. */
export function clearMessageDraft(): void {
  messageInputText.resetInput();
  visible.set(false);
  back.set(false);
  closeConfirmProfileModal();
  sending.set(undefined);
}

function outsideProvider(operation: string, context: string) {
  return () => {
    throw new Error(`${operation} called outside ${context}.Provider`);
  };
}
