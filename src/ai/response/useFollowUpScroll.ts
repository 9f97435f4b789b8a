import { useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useIsMotionReduced } from '#/design/motion';

/** From the line under the latest answer to where the page comes to rest. */
const BELOW_DIVIDER = 60;

/** Where things stand, in the space of their own answer. */
interface Places {
  viewHeight: number;
  contentHeight: number;
  answerHeight: number;
  answerDivider?: number;
  draftDivider?: number;
  /** In the whole page. */
  followUps: number;
}

/** Brings a draft that was just asked for to the top of the page, which grows as far as that needs. */
export function useFollowUpScroll() {
  const { bottom } = useSafeAreaInsets();
  const isMotionReduced = useIsMotionReduced();
  const view = useRef<ScrollView>(null);
  const target = useRef<number>(undefined);
  const places = useRef<Places>({ viewHeight: 0, contentHeight: 0, answerHeight: 0, followUps: Infinity });
  const [minHeight, setMinHeight] = useState(0);

  const note = (place: Partial<Places>) => void Object.assign(places.current, place);

  function scrollToFollowUp() {
    const { viewHeight, answerHeight, answerDivider, draftDivider, followUps } = places.current;
    if (answerDivider === undefined) return;
    target.current =
      draftDivider === undefined
        ? Math.min(answerDivider + BELOW_DIVIDER + bottom, followUps)
        : draftDivider + BELOW_DIVIDER + bottom + answerHeight;
    setMinHeight(viewHeight + target.current);
    scrollIfTallEnough();
  }

  function scrollIfTallEnough() {
    const { viewHeight, contentHeight } = places.current;
    if (target.current === undefined || contentHeight < Math.floor(viewHeight + target.current)) return;
    view.current?.scrollTo({ y: target.current, animated: !isMotionReduced });
    target.current = undefined;
  }

  /** Without a connection a short notice takes the answer's place: no empty page may stay under it. */
  function onPageLayout({ nativeEvent }: LayoutChangeEvent) {
    if (nativeEvent.layout.height < (places.current.answerDivider ?? 0)) setMinHeight(0);
  }

  return {
    scrollToFollowUp,
    onPageLayout,
    /** For the answer and its drafts. */
    onAnswerDividerLayout: (answerDivider: number) => note({ answerDivider }),
    onAnswerContentLayout: (answerHeight: number) => note({ answerHeight }),
    onDraftDividerLayout: (draftDivider: number) => note({ draftDivider }),
    onFollowUpsLayout: (followUps: number) => note({ followUps }),
    scrollViewProps: {
      ref: view,
      contentContainerStyle: { minHeight },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => note({ viewHeight: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, contentHeight: number) => {
        note({ contentHeight });
        scrollIfTallEnough();
      },
    },
  };
}
