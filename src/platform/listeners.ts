/** Listeners to one kind of event. */
export function createListeners<Event = void>() {
  const listeners = new Set<(event: Event) => void>();
  return {
    add(listener: (event: Event) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell: (event: Event) => [...listeners].forEach((listener) => listener(event)),
  };
}
