import { createContext, type PropsWithChildren, useContext } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';

import { composerNamed, createComposer, discardDrafts, type Composer } from './composer/composers';
import { closeConfirmProfileModal } from './confirmProfileModal';

/** State that the composers of the community share, and the texts that stand in them. */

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

/** Changes the flags of `useMessageInputContext` without being drawn again by them. */
export const useMessageInput = () => useContext(MessageInputContext);

const OUTSIDE: Composer = {
  ...createComposer(),
  setText: outsideProvider('setText', 'MessageInputTextContext'),
  setEditing: outsideProvider('setEditing', 'MessageInputTextContext'),
  clearEditingState: outsideProvider('clearEditingState', 'MessageInputTextContext'),
  resetInput: outsideProvider('resetInput', 'MessageInputTextContext'),
};

const MessageInputTextContext = createContext<typeof composerNamed>(() => OUTSIDE);

export function MessageInputTextProvider({ children }: PropsWithChildren) {
  return <MessageInputTextContext.Provider value={composerNamed}>{children}</MessageInputTextContext.Provider>;
}

/** What a composer shows: see `newPostIn` and `commentOn` for its name. */
export function useMessageInputTextContext(name: string) {
  const { shown, ...operations } = useMessageInputText(name);
  const { editing, text, isSending } = useWatched(shown);
  return { text: useWatched(text), editing, isSending: useWatched(isSending), ...operations };
}

/** The composer itself, for those who needn't be drawn again at each letter. */
export function useMessageInputText(name: string, firstText?: string): Composer {
  return useContext(MessageInputTextContext)(name, firstText);
}

/** Whether what a composer shows is on its way. */
export function useIsSending(name: string): boolean {
  return useWatched(useWatched(useMessageInputText(name).shown).isSending);
}

/** For a logout: what was written and begun is nobody else's. */
export function clearMessageDraft(): void {
  discardDrafts();
  visible.set(false);
  back.set(false);
  closeConfirmProfileModal();
}

function outsideProvider(operation: string, context: string) {
  return () => {
    throw new Error(`${operation} called outside ${context}.Provider`);
  };
}
