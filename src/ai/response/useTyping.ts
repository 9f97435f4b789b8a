import { useEffect, useEffectEvent, useState } from 'react';

const CHARACTER_MS = 0.25;
const PUNCTUATION_MS = 200;
const END_MS = 300;

/** Pauses longer than a frame are waited for without one. */
const FRAME_MS = 16;

interface Typing {
  /** How many characters are there. */
  typed: number;
  isComplete: boolean;
}

const BEGINNING: Typing = { typed: 0, isComplete: false };

/**
 * Types a text by the clock, however slow the phone: each frame shows what is due by then. An empty text is never
 * complete.
 */
export function useTyping(text: string, { skipAnimation, onComplete }: { skipAnimation: boolean; onComplete?: () => void }): Typing {
  const [typing, setTyping] = useState(BEGINNING);
  const tellComplete = useEffectEvent(() => onComplete?.());

  useEffect(() => {
    if (!text) return undefined;
    if (skipAnimation) return tellComplete();

    const times = typingTimes(text);
    const startedAt = performance.now();
    let typed = 0;
    let cancel = () => {};
    const after = (milliseconds: number, work: () => void) => {
      const timer = setTimeout(work, milliseconds);
      cancel = () => clearTimeout(timer);
    };
    const atNextFrame = () => {
      const frame = requestAnimationFrame(type);
      cancel = () => cancelAnimationFrame(frame);
    };
    function type() {
      const elapsed = performance.now() - startedAt;
      while (typed < text.length && (times[typed] ?? 0) <= elapsed) typed += 1;
      setTyping({ typed, isComplete: false });
      const pause = (times[typed] ?? 0) - elapsed;
      if (typed === text.length) after(pause + END_MS, end);
      else if (pause > FRAME_MS) after(pause, type);
      else atNextFrame();
    }
    function end() {
      setTyping({ typed, isComplete: true });
      tellComplete();
    }
    type();
    return () => cancel();
  }, [text, skipAnimation]);

  return skipAnimation ? { typed: text.length, isComplete: text !== '' } : typing;
}

/** When each character is due, in ms from the start, and at the end when there are no more. */
function typingTimes(text: string): number[] {
  let time = 0;
  const times = [time];
  for (const character of text.split('')) {
    time += '.,!?'.includes(character) ? PUNCTUATION_MS : CHARACTER_MS;
    times.push(time);
  }
  return times;
}
