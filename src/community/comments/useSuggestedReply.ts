import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { commentOn } from '../composer/composers';
import { useMessageInputText } from '../messageInput';
import { useReplyPrefill } from './useReplyPrefill';

/** Puts the server's suggestion into the composer, unless somebody has written there. */
export function useSuggestedReply(activityId: string, reactionId: string, replyPrefillType: string): void {
  const { data: suggestion } = useReplyPrefill(activityId, reactionId, replyPrefillType);
  const { shown, setText, resetInput } = useMessageInputText(commentOn(activityId));
  const isFocused = useIsFocused();
  const lastSuggestion = useRef('');

  useEffect(() => {
    if (!isFocused || !suggestion || suggestion === lastSuggestion.current) return;
    const isUntouched = ['', lastSuggestion.current].includes(shown.get().text.get());
    lastSuggestion.current = suggestion;
    if (isUntouched) setText(suggestion);
  }, [isFocused, suggestion, shown, setText]);

  // Nobody has written it.
  useEffect(
    () => () => {
      const { text, isSending } = shown.get();
      if (text.get() === lastSuggestion.current && !isSending.get()) resetInput();
    },
    [shown, resetInput],
  );
}
