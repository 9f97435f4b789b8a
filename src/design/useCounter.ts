/*
 * Holds a count from zero that callers can step either way, below zero too.
 */
import { useState } from 'react';

export function useCounter() {
  const [count, setCount] = useState(0);
  return {
    count,
    increment: () => setCount((current) => current + 1),
    decrement: () => setCount((current) => current - 1),
  };
}
