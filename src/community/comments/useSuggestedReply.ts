import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { useMessageInputText } from '../messageInput';
import { useReplyPrefill } from './useReplyPrefill';

/** Puts the server's suggestion into the composer, unless somebody has written there. */
export function useSuggestedReply(activityId: string, reactionId: string, replyPrefillType: string): void {
  const { data: suggestion } = useReplyPrefill(activityId, reactionId, replyPrefillType);
  const { draft, setText } = useMessageInputText();
  const isFocused = useIsFocused();
  const lastSuggestion = useRef('');

  useEffect(() => {
    if (!isFocused || !suggestion || suggestion === lastSuggestion.current) return;
    const isUntouched = ['', lastSuggestion.current].includes(draft.get().text);
    lastSuggestion.current = suggestion;
    if (isUntouched) setText(suggestion);
  }, [isFocused, suggestion, draft, setText]);
}
