import { createContext, type PropsWithChildren, useContext, useState } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';

/** State that every composer of the community shares: there is one composed text for the whole app. */

interface MessageInput {
  /** A composer is active, or the comment field is asked to take the focus. */
  messageInputVisible: boolean;
  setMessageInputVisible: (visible: boolean) => void;
  /** A back control asks to leave the page through the discard question. */
  pressedBack: boolean;
  setPressedBack: (pressed: boolean) => void;
}

const MessageInputContext = createContext<MessageInput>({
  messageInputVisible: false,
  setMessageInputVisible: outsideProvider('setMessageInputVisible', 'MessageInputContext'),
  pressedBack: false,
  setPressedBack: outsideProvider('setPressedBack', 'MessageInputContext'),
});

export function MessageInputProvider({ children }: PropsWithChildren) {
  const [messageInputVisible, setMessageInputVisible] = useState(false);
  const [pressedBack, setPressedBack] = useState(false);
  return (
    <MessageInputContext.Provider value={{ messageInputVisible, setMessageInputVisible, pressedBack, setPressedBack }}>
      {children}
    </MessageInputContext.Provider>
  );
}

export function useMessageInputContext(): MessageInput {
  return useContext(MessageInputContext);
}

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
  setEditing: (editing) => draft.set({ ...draft.get(), editing }),
  clearEditingState: () => messageInputText.setEditing(undefined),
  resetInput: () => draft.set(NO_DRAFT),
};

/** For a logout: nobody else has written it. */
export const clearMessageDraft = messageInputText.resetInput;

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

function outsideProvider(operation: string, context: string) {
  return () => {
    throw new Error(`${operation} called outside ${context}.Provider`);
  };
}
