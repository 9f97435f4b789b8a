import { useEffect, useState, type PropsWithChildren } from 'react';

/** For signs of waiting: those that come up at once only flicker when the wait is short. */
export function Delayed({ milliseconds, children }: PropsWithChildren<{ milliseconds: number }>) {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds]);
  return isOver && children;
}
