import { createContext, type PropsWithChildren, useContext, useState } from 'react';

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

interface MessageInputText {
  text: string;
  setText: (text: string) => void;
  editing?: MessageInputEditing;
  setEditing: (target?: MessageInputEditing) => void;
  /** Leaves the text. */
  clearEditingState: () => void;
  resetInput: () => void;
}

const MessageInputTextContext = createContext<MessageInputText>({
  text: '',
  setText: outsideProvider('setText', 'MessageInputTextContext'),
  setEditing: outsideProvider('setEditing', 'MessageInputTextContext'),
  clearEditingState: outsideProvider('clearEditingState', 'MessageInputTextContext'),
  resetInput: outsideProvider('resetInput', 'MessageInputTextContext'),
});

export function MessageInputTextProvider({ children }: PropsWithChildren) {
  const [text, setText] = useState('');
  const [editing, setEditing] = useState<MessageInputEditing>();
  const clearEditingState = () => setEditing(undefined);
  const resetInput = () => {
    setText('');
    clearEditingState();
  };
  return (
    <MessageInputTextContext.Provider value={{ text, setText, editing, setEditing, clearEditingState, resetInput }}>
      {children}
    </MessageInputTextContext.Provider>
  );
}

export function useMessageInputTextContext(): MessageInputText {
  return useContext(MessageInputTextContext);
}

function outsideProvider(operation: string, context: string) {
  return () => {
    throw new Error(`${operation} called outside ${context}.Provider`);
  };
}
