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

const IN_MEMORY = "in memory";

/**
 * Remembers by itself what a full store refuses, as long as the page is open: a renewed session that is stored nowhere
 * would sign the user out. A mark takes the entry's place, so that removing the entry there still ends it.
 */
export function withRoomForSession(
  store: DeviceStore,
): Pick<DeviceStore, "getItem" | "setItem" | "removeItem"> {
  const memory = createMemoryStore();
  return {
    getItem(key) {
      const entry = store.getItem(key);
      return entry === IN_MEMORY ? memory.getItem(key) : entry;
    },
    setItem(key, value) {
      try {
        store.setItem(key, value);
      } catch {
        store.removeItem(key);
        store.setItem(key, IN_MEMORY);
        memory.setItem(key, value);
      }
    },
    removeItem: (key) => store.removeItem(key),
  };
}
