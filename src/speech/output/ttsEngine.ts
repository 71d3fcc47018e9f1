/*
 * Turns a text request into one audio clip, looking in the cache first, then asking the native
 * synthesizer, then the cloud. A request is checked and reduced to a key, and callers whose key is
 * already in progress join that run instead of starting a second one. Native calls pass one at a
 * time through a promise chain, and a backoff time per language sends a failing language on to the
 * cloud without a native call. Between steps the run asks its callers whether one of them still
 * wants the clip, and stops with TTS_CANCELLED when none does.
 */
import { isValidTtsAudio, type TtsAudio } from "./ttsAudio";
import type { TtsAudioCache } from "./ttsCache";
import type { ReportTtsDiagnostic } from "./ttsDiagnostics";
import {
  buildTtsRequestKey,
  checkTtsRequest,
  TtsError,
  type TtsErrorCode,
  type TtsLang,
  type TtsRequest,
  withTtsTimeout,
} from "./ttsRequest";

const NATIVE_TIMEOUT_MS = 20_000;
const CLOUD_TIMEOUT_MS = 35_000;
const NATIVE_BACKOFF_MS = 60_000;

/** After these the language stays off the device's own synthesizer for a while. */
const BACKOFF_CODES: readonly unknown[] = [
  "TTS_NATIVE_VOICE_MISSING",
  "TTS_NATIVE_INIT",
  "TTS_NATIVE_TIMEOUT",
] satisfies TtsErrorCode[];

export type CompleteTtsRequest = ReturnType<typeof checkTtsRequest>;

export interface TtsEngineServices {
  cache: TtsAudioCache;
  native(request: CompleteTtsRequest): Promise<unknown>;
  cloud(request: CompleteTtsRequest): Promise<unknown>;
  report?: ReportTtsDiagnostic;
}

export interface TtsEngine {
  synthesize(request: TtsRequest, shouldContinue?: () => boolean): Promise<TtsAudio>;
}

interface Run {
  outcome: Promise<TtsAudio>;
  /** One test for each caller; the run goes on while any of them still wants it. */
  waiting: (() => boolean)[];
}

function requireValid(audio: unknown, code: TtsErrorCode): TtsAudio {
  if (!isValidTtsAudio(audio)) throw new TtsError(code);
  return audio;
}

/** Finds a clip for a text: kept on the device, else synthesized on it, else in the cloud. */
export function createTtsEngine({ cache, native, cloud, report = () => {} }: TtsEngineServices): TtsEngine {
  // Holds runs in progress only. An entry goes when its outcome settles, so a later call with the
  // same key starts at the cache again.
  const running = new Map<string, Run>();
  const nativeBackoffUntil = new Map<TtsLang, number>();
  let nativeQueue: Promise<unknown> = Promise.resolve();

  async function synthesizeNatively(
    request: CompleteTtsRequest,
    assertWanted: () => void,
  ): Promise<TtsAudio> {
    const { lang } = request;
    assertWanted();
    // A language without an entry counts as 0, which is long past. TTS_NATIVE_BACKOFF is not one
    // of the backoff codes, so a skipped attempt does not prolong the wait.
    if ((nativeBackoffUntil.get(lang) ?? 0) > Date.now()) throw new TtsError("TTS_NATIVE_BACKOFF");
    report("native.request", { lang });
    try {
      const audio = await withTtsTimeout(() => native(request), NATIVE_TIMEOUT_MS, "TTS_NATIVE_TIMEOUT");
      return requireValid(audio, "TTS_NATIVE_AUDIO_INVALID");
    } catch (error) {
      // The cast and the optional access allow for a rejection with null or with something that is
      // no Error. Invalid audio fails this request but starts no backoff.
      if (BACKOFF_CODES.includes((error as { code?: unknown } | null)?.code)) {
        nativeBackoffUntil.set(lang, Date.now() + NATIVE_BACKOFF_MS);
      }
      throw error;
    }
  }

  /** The device's synthesizer does one thing at a time. */
  function queueNative(request: CompleteTtsRequest, assertWanted: () => void): Promise<TtsAudio> {
    // Whether the clip is still wanted is tested when the turn comes, not when it is queued, so
    // abandoned requests leave the queue without a native call.
    const turn = nativeQueue.then(() => synthesizeNatively(request, assertWanted));
    // The chain swallows the failure, or one rejected turn would reject all later ones. The caller
    // still gets the rejection through `turn`.
    nativeQueue = turn.catch(() => {});
    return turn;
  }

  async function run(request: CompleteTtsRequest, key: string, assertWanted: () => void): Promise<TtsAudio> {
    const { lang } = request;
    assertWanted();
    const cached = await cache.get(key).catch(() => report("cache.unavailable", { lang }));
    assertWanted();
    if (isValidTtsAudio(cached)) {
      report("cache.hit", { lang });
      return cached;
    }
    // Cancellation lands here too. The test inside throws TTS_CANCELLED again, so an unwanted
    // request does not reach the cloud.
    const audio = await queueNative(request, assertWanted).catch(async () => {
      assertWanted();
      report("cloud.request", { lang });
      const clip = await withTtsTimeout(() => cloud(request), CLOUD_TIMEOUT_MS, "TTS_CLOUD_TIMEOUT");
      return requireValid(clip, "TTS_CLOUD_AUDIO_INVALID");
    });
    if (!audio.isStandIn) await cache.put(key, audio).catch(() => report("cache.write-failed", { lang }));
    assertWanted();
    return audio;
  }

  return {
    async synthesize(request, shouldContinue = () => true) {
      const complete = checkTtsRequest(request);
      const key = buildTtsRequestKey(complete);
      const shared = running.get(key);
      if (shared) {
        shared.waiting.push(shouldContinue);
        return shared.outcome;
      }
      const waiting = [shouldContinue];
      // Reads the same array that later callers push to, so someone who joins halfway keeps the
      // run alive after the first caller has lost interest.
      const assertWanted = () => {
        if (!waiting.some((wants) => wants())) throw new TtsError("TTS_CANCELLED");
      };
      // The deletion runs in a later microtask, after the entry below is set, even if the run
      // fails at its first test.
      const outcome = run(complete, key, assertWanted).finally(() => running.delete(key));
      running.set(key, { outcome, waiting });
      return outcome;
    },
  };
}
