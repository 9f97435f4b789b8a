import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, type RefObject } from 'react';
import { Platform, type TextInput } from 'react-native';

import type { RootNavigation } from '#/navigation/routeTypes';

import { useMessageInput } from '../messageInput';

/** By then a page stands still, though nobody has told so. */
const LONGEST_SLIDE = 1000;

/** Gives the comment field the focus when it is asked for (`setMessageInputVisible`), once the page has slid in. */
export function useFocusRequest(fieldRef: RefObject<TextInput | null>): void {
  const navigation = useNavigation<RootNavigation>();
  const { visible, setMessageInputVisible } = useMessageInput();
  const hasArrived = useRef(Platform.OS === 'web');

  useEffect(() => {
    let isWanted = false;

    function focusIfWanted() {
      if (!isWanted || !hasArrived.current) return;
      isWanted = false;
      fieldRef.current?.focus();
    }
    function arrive() {
      hasArrived.current = true;
      focusIfWanted();
    }
    function answerRequest() {
      if (!visible.get() || !navigation.isFocused() || fieldRef.current?.isFocused()) return;
      setMessageInputVisible(false);
      isWanted = true;
      focusIfWanted();
    }

    const timer = setTimeout(arrive, LONGEST_SLIDE);
    const endings = [
      navigation.addListener('transitionEnd', arrive),
      navigation.addListener('focus', answerRequest),
      visible.subscribe(answerRequest),
    ];
    answerRequest();
    return () => {
      clearTimeout(timer);
      endings.forEach((end) => end());
    };
  }, [fieldRef, navigation, visible, setMessageInputVisible]);
}
