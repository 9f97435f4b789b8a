import { createContext, useContext, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/** The comment field, for the page around it that gives it the focus. */
interface ReplyInputContext {
  messageInputRef?: RefObject<TextInput | null>;
}

const Context = createContext<ReplyInputContext>({});

export const ReplyInputProvider = Context.Provider;

export const useReplyInputContext = () => useContext(Context);
