/*
 * Turns a recording into an embedding vector through a remote service and scores how closely it
 * matches a reference vector. Reference vectors are loaded separately into a table; the caller
 * looks one up and passes it to the comparison. Failures of a comparison never reach the caller as
 * exceptions: they come back as an unavailable result, and several in a row pause the requests for
 * a while. The table, the pending download and the failure count are private to each created
 * instance.
 */
import { errorMessage, fetchFromApi, getApiAuthHeaders } from "@/core";
import { base64ToBytes, convertAudioToPcm16k, pcmToBase64 } from "@/speech";

const TARGET_EMBEDDINGS_URL = "/embeddings/target_embeddings.json";
const EMBEDDING_SERVICE_URL: string = import.meta.env.VITE_EMBEDDING_SERVICE_URL || "/api/embedding";
const EMBEDDING_DIMENSION = 768;
const EMBEDDING_TIMEOUT_MS = 12000;
const EMBEDDING_FAILURE_LIMIT = 3;
const EMBEDDING_COOLDOWN_MS = 60000;

export interface EmbeddingSimilarityResult {
  /** 0-1; 0 when no comparison was made. */
  score: number;
  /**
   * Read this before the score, because 0 is also a genuine result for opposite vectors.
   */
  available: boolean;
  latencyMs: number;
}

export interface VoiceEmbeddingServices {
  fetch: typeof fetch;
  now: () => number;
  getAuthHeaders: typeof getApiAuthHeaders;
  prepareAudio: (audioBase64: string, mimeType: string) => Promise<string>;
}

/**
 * The services used unless the caller of createVoiceEmbedding replaces some of them, as a test
 * does with the clock and fetch.
 */
const REAL_SERVICES: VoiceEmbeddingServices = {
  fetch: fetchFromApi,
  now: () => Date.now(),
  getAuthHeaders: (headers) => getApiAuthHeaders(headers),
  prepareAudio: prepareEmbeddingAudio,
};

/** Compares a recording with the reference voice of its concept, as one more signal for the speech evaluator. */
export function createVoiceEmbedding(given: Partial<VoiceEmbeddingServices> = {}) {
  const services = { ...REAL_SERVICES, ...given };
  // Undefined until a load has finished. A failed load leaves an empty object, which means loaded
  // with nothing found.
  let targets: Record<string, number[]> | undefined;
  let pendingLoad: Promise<void> | undefined;
  let failuresInARow = 0;
  // A time on the clock of services.now; requests are refused while the clock is before it. The
  // initial 0 lets the first one through.
  let refusedUntil = 0;

  // Does not reject, as the catch turns a network error, a bad status or unreadable JSON into an
  // empty table.
  async function loadTargets(): Promise<void> {
    try {
      const response = await services.fetch(TARGET_EMBEDDINGS_URL, {
        headers: { Accept: "application/json" },
      });
      if (!response.ok) throw new Error(`HTTP ${response.status}`);
      const table: unknown = await response.json();
      targets = table && typeof table === "object" && !Array.isArray(table) ? { ...table } : {};
      const count = Object.keys(targets).length;
      if (count) console.info(`[embeddingService] Loaded ${count} target embeddings`);
    } catch {
      // Builds without reference voices go on without this signal.
      targets = {};
    }
  }

  async function requestEmbedding(audio: string): Promise<number[]> {
    const abort = new AbortController();
    // Started before the auth headers are fetched, so the time spent on them counts towards the 12
    // seconds.
    const limit = setTimeout(() => abort.abort(), EMBEDDING_TIMEOUT_MS);
    try {
      const response = await services.fetch(`${EMBEDDING_SERVICE_URL}/embed`, {
        method: "POST",
        headers: await services.getAuthHeaders({ "Content-Type": "application/json" }),
        body: JSON.stringify({ audio }),
        signal: abort.signal,
      });
      clearTimeout(limit);
      if (!response.ok) {
        const body = await response.text().catch(() => "");
        throw new Error(`HTTP ${response.status}: ${body.slice(0, 200)}`);
      }
      const reply = (await response.json()) as { embedding?: number[] } | null;
      // Any readable reply with a good status shows that the service is up, so the count is reset
      // before the length check. A wrong length then counts as one failure and cannot build up to
      // a pause.
      failuresInARow = 0;
      const embedding = reply?.embedding;
      // A null reply or a missing embedding gives undefined here and is refused in the same way.
      if (embedding?.length !== EMBEDDING_DIMENSION) {
        throw new Error(`Invalid embedding dim: ${embedding?.length}`);
      }
      return embedding;
    } finally {
      // Covers the paths where the request throws before the timer was cleared; clearing it twice
      // does no harm.
      clearTimeout(limit);
    }
  }

  return {
    /** Downloads the reference voices once; they are large. */
    loadTargetEmbeddings(): Promise<void> {
      if (targets) return Promise.resolve();
      // Callers that arrive during the download get the same promise. Once it settles, the table
      // answers instead.
      pendingLoad ??= loadTargets().finally(() => {
        pendingLoad = undefined;
      });
      return pendingLoad;
    },

    getTargetEmbedding: (conceptId: string, lang: string): number[] | undefined =>
      targets?.[`${conceptId}_${lang}`],

    async getEmbeddingSimilarity(
      audioBase64: string,
      mimeType: string,
      targetVector: readonly number[],
    ): Promise<EmbeddingSimilarityResult> {
      const startedAt = services.now();
      // Refused at once, without preparing the audio or counting another failure.
      if (startedAt < refusedUntil) return { score: 0, available: false, latencyMs: 0 };
      try {
        // Preparation is inside the try, so audio that cannot be converted also counts as a
        // failure.
        const embedding = await requestEmbedding(await services.prepareAudio(audioBase64, mimeType));
        const score = cosineSimilarity(embedding, targetVector);
        return { score, available: true, latencyMs: services.now() - startedAt };
      } catch (error) {
        failuresInARow++;
        console.warn(
          `[embeddingService] 请求失败 (${failuresInARow}/${EMBEDDING_FAILURE_LIMIT}):`,
          errorMessage(error),
        );
        // The count stays at the limit or above during the pause, so a single failure after it
        // starts the next one; only a readable reply brings it back to 0.
        if (failuresInARow >= EMBEDDING_FAILURE_LIMIT) {
          refusedUntil = services.now() + EMBEDDING_COOLDOWN_MS;
          console.warn("[embeddingService] 连续失败3次，冷却60秒");
        }
        return { score: 0, available: false, latencyMs: services.now() - startedAt };
      }
    },
  };
}

/** 1 for the same direction, 0.5 for unrelated ones, 0 for opposite ones. */
export function cosineSimilarity(a: readonly number[], b: readonly number[]): number {
  let dot = 0;
  let squaresA = 0;
  let squaresB = 0;
  a.forEach((x, i) => {
    // Where b is shorter, its missing entries count as 0.
    const y = b[i] ?? 0;
    dot += x * y;
    squaresA += x * x;
    squaresB += y * y;
  });
  const norms = Math.sqrt(squaresA) * Math.sqrt(squaresB);
  // Shifts the cosine from -1..1 to 0..1: [1, 0] and [0, 1] have a dot product of 0 and score 0.5.
  // The clamp absorbs rounding errors, and a zero vector scores 0 instead of dividing by zero.
  return norms ? Math.min(1, Math.max(0, (dot / norms + 1) / 2)) : 0;
}

/** Base64 of 16 kHz mono 16-bit PCM, whatever the device recorded: the one form that the judges of sound take. */
export async function prepareEmbeddingAudio(audioBase64: string, mimeType: string): Promise<string> {
  return pcmToBase64(await convertAudioToPcm16k(new Blob([base64ToBytes(audioBase64)], { type: mimeType })));
}

/**
 * One instance shared by the whole app, so its pause and table apply to every caller. The
 * functions can be taken out of the object because they use closures, not this.
 */
export const { loadTargetEmbeddings, getTargetEmbedding, getEmbeddingSimilarity } = createVoiceEmbedding();
