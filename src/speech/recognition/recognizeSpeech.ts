/*
 * Sends a recording to the cloud service and compares the text that comes back with the target
 * word, if there is one. The service functions are passed in, and the returned function keeps no
 * state of its own between calls. An empty answer, an exception from the service or a skipped
 * service ends in a result without text, whose tier depends only on whether there was a target.
 */
import { getActiveDialect } from "@/core";
import { findMeant, getAnswerMappingData, matchAnswer, withoutPunctuation } from "@/language";
import { LISTENING_MS } from "../serviceState";
import type { CloudAsr } from "./cloudAsr";
import type { RecognizeSpeechOptions, SpeechRecognitionResult } from "./types";

type Match = Pick<SpeechRecognitionResult, "matchesTarget" | "confidence" | "dialectHints">;

function matchTarget(
  text: string,
  { targetWord, hasModel, lang = "mandarin", dialect }: RecognizeSpeechOptions,
): Match {
  // With no target the match fields stay absent, so undefined means not judged, which callers can
  // tell from false.
  if (!targetWord) return {};
  const activeDialect = dialect ?? getActiveDialect(lang);
  const { asrVariants, commonErrors, threshold, dialectHints } = getAnswerMappingData(
    targetWord,
    lang,
    activeDialect,
    hasModel,
  );
  const meant = findMeant(text, targetWord, lang, activeDialect, { hasModel });
  const match = matchAnswer(
    // Nobody says a comma.
    withoutPunctuation(targetWord),
    withoutPunctuation(meant.text),
    asrVariants,
    commonErrors,
    threshold,
    activeDialect,
    lang,
  );
  // A match on its own is not enough: with isMatch true and meant.kind "other", matchesTarget is
  // false, yet confidence still carries the matcher's score.
  const matchesTarget = match.isMatch && meant.kind !== "other" && !meant.mayMeanSame;
  return { matchesTarget, confidence: match.confidence, dialectHints: [...dialectHints] };
}

export function createSpeechRecognition({
  isAsrAvailable,
  recognizeWithCloudAsr,
}: Pick<CloudAsr, "isAsrAvailable" | "recognizeWithCloudAsr">) {
  /** Turns a recording into text and, given a target, says whether it was the word. It never fails. */
  return async function recognizeSpeech(
    audioBase64: string,
    mimeType: string,
    options: RecognizeSpeechOptions = {},
  ): Promise<SpeechRecognitionResult> {
    const { lang = "mandarin", targetWord, skipIflytek = false, timeoutMs = LISTENING_MS } = options;
    const startedAt = Date.now();
    const tierErrors: SpeechRecognitionResult["tierErrors"] = {};

    if (!skipIflytek && isAsrAvailable()) {
      console.log("[speechRecognition] 尝试 Tier 1: 云端 ASR...");
      try {
        const { text, latencyMs, error } = await recognizeWithCloudAsr(
          audioBase64,
          mimeType,
          lang,
          timeoutMs,
        );
        if (text) {
          console.log(`[speechRecognition] Tier 1 成功 | 识别: "${text}" | 耗时: ${latencyMs}ms`);
          // Inside the try as well: an exception while matching is recorded in tierErrors and
          // gives the result without text.
          const match = matchTarget(text, options);
          return { text, tier: "iflytek", latencyMs, success: true, ...match, tierErrors };
        }
        tierErrors.iflytek = error;
        console.warn(`[speechRecognition] Tier 1 失败: ${error} → 回退到本地匹配`);
      } catch (error) {
        tierErrors.iflytek = error instanceof Error ? error.message : String(error);
        console.warn("[speechRecognition] Tier 1 cloud ASR failed:", error);
      }
    } else if (!skipIflytek) {
      console.log("[speechRecognition] 跳过 Tier 1: 云端 ASR — 冷却中 (连接失败，稍后自动恢复)");
    }

    // Measured from the start of the call, so it includes the time spent on a failed attempt; a
    // success reports the service's own figure instead.
    const nothing = { text: "", latencyMs: Date.now() - startedAt, success: false, tierErrors };
    return targetWord
      ? { ...nothing, tier: "local", matchesTarget: false, confidence: 0 }
      : { ...nothing, tier: "failed" };
  };
}
