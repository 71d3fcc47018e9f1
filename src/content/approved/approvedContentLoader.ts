import {
  type BackendClient,
  backendClient,
  type DeviceStore,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
} from "@/core";

/** The trainings for which administrators have practice items written and approve them. */
export type AiContentModuleId =
  "fillblank" | "repetition" | "sentence" | "sentenceComprehension" | "functionalListening" | "reading";

/**
 * An approved item in its training's own shape, as the model wrote it or an administrator left it: nobody
 * has checked its fields, so the training that shows it must.
 */
export interface ApprovedContentItem {
  [field: string]: unknown;
  _source: "ai_approved";
}

type ApprovedRow = { content: Record<string, unknown> | null; level: number };
type CacheEntry = { items: ApprovedContentItem[]; timestamp: number };

export type ApprovedContentDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  store: DeviceStore;
  now: () => number;
};

const APPROVED_CONTENT_STORAGE_PREFIX = "aphasia_approved_content_";
const APPROVED_CONTENT_TTL_MS = 600_000;
const MAX_ROWS = 500;
/** Hand-written banks stay below it. */
const ID_OFFSET = 10_000;

/** Keeps approved items apart from the hand-written ones of the same bank. */
function remapApprovedId(id: unknown): unknown {
  if (typeof id === "number") return id + ID_OFFSET;
  if (typeof id === "string") return id.startsWith("ai-") ? id : `ai-${id}`;
  return id;
}

function toApprovedContentItem({ content, level }: ApprovedRow): ApprovedContentItem {
  const item: ApprovedContentItem = { ...content, _source: "ai_approved" };
  item.level ??= level;
  if ("id" in item) item.id = remapApprovedId(item.id);
  return item;
}

/**
 * Every generated batch counts from the same start. Two items under one id would be judged by each other's
 * answers, so all but the first move to an id that nobody else states.
 */
function separateRepeatedIds(items: ApprovedContentItem[]): ApprovedContentItem[] {
  const stated = new Set(items.map((item) => item.id));
  const used = new Set<unknown>();
  return items.map((item) => {
    let { id } = item;
    if (typeof id !== "number" && typeof id !== "string") return item;
    for (let copy = 2; used.has(id) || (copy > 2 && stated.has(id)); copy++) {
      id = typeof item.id === "number" ? item.id + (copy - 1) * ID_OFFSET : `${item.id}-${copy}`;
    }
    used.add(id);
    return { ...item, id };
  });
}

export function createApprovedContentLoader(given: Partial<ApprovedContentDeps> = {}) {
  const { client, isBackendConfigured, store, now }: ApprovedContentDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    store: getDeviceStore(),
    now: Date.now,
    ...given,
  };
  const memory = new Map<AiContentModuleId, CacheEntry>();

  // A clock set back would otherwise keep an entry fresh until time has caught up with it.
  const isFresh = ({ timestamp }: CacheEntry) => Math.abs(now() - timestamp) < APPROVED_CONTENT_TTL_MS;

  function readStored(key: AiContentModuleId): CacheEntry | undefined {
    try {
      const entry = JSON.parse(store.getItem(APPROVED_CONTENT_STORAGE_PREFIX + key) ?? "null");
      return Array.isArray(entry?.items) && entry.items.length > 0 ? entry : undefined;
    } catch {
      return undefined;
    }
  }

  function keep(key: AiContentModuleId, entry: CacheEntry): void {
    memory.set(key, entry);
    try {
      store.setItem(APPROVED_CONTENT_STORAGE_PREFIX + key, JSON.stringify(entry));
    } catch {
      // A full store costs no more than another request after a restart.
    }
  }

  /** The approved items of one training, newest first. Never rejects: at worst the last list known, or none. */
  async function loadApprovedContent(key: AiContentModuleId): Promise<ApprovedContentItem[]> {
    const held = memory.get(key);
    if (held && isFresh(held)) return held.items;
    const stored = readStored(key);
    if (stored) {
      memory.set(key, stored);
      if (isFresh(stored)) return stored.items;
    }
    const lastKnown = () => memory.get(key)?.items ?? [];
    if (!isBackendConfigured) return lastKnown();

    try {
      const { data, error } = await client
        .from("ai_generated_content")
        .select("*")
        .eq("module", key)
        .eq("status", "approved")
        .order("created_at", { ascending: false })
        .limit(MAX_ROWS);
      if (error) {
        console.warn(`[approvedContentLoader] Supabase error for ${key}:`, error);
        return lastKnown();
      }
      const items = separateRepeatedIds((data ?? []).map(toApprovedContentItem));
      keep(key, { items, timestamp: now() });
      return items;
    } catch (error) {
      console.warn(`[approvedContentLoader] Fetch failed for ${key}:`, error);
      return lastKnown();
    }
  }

  return { loadApprovedContent };
}

export const { loadApprovedContent } = createApprovedContentLoader();
