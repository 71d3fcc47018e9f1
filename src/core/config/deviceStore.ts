/** The part of the browser's key-value store that the services use. */
export type DeviceStore = Pick<Storage, "getItem" | "setItem" | "removeItem" | "key" | "length">;

/** A store that lasts as long as the page; tests use it too. */
export function createMemoryStore(): DeviceStore {
  const entries = new Map<string, string>();
  return {
    get length() {
      return entries.size;
    },
    key: (index) => [...entries.keys()][index] ?? null,
    getItem: (key) => entries.get(key) ?? null,
    setItem: (key, value) => void entries.set(key, value),
    removeItem: (key) => void entries.delete(key),
  };
}

let memoryStore: DeviceStore | undefined;

/** A browser that blocks site data throws on the mere mention of localStorage: the page then remembers by itself. */
export function getDeviceStore(): DeviceStore {
  try {
    if (globalThis.localStorage) return globalThis.localStorage;
  } catch {
    // Blocked: fall through.
  }
  memoryStore ??= createMemoryStore();
  return memoryStore;
}
