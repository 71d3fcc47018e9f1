/** Tells everybody who asked when something has changed. */
export function createListeners() {
  const listeners = new Set<() => void>();
  return {
    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tellListeners(): void {
      for (const listener of listeners) listener();
    },
  };
}
