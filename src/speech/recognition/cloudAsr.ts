/*
 * Sends a recording to the ASR endpoint and reports success or failure as a result object. The
 * reply to the submission either carries the text or names a task, which is then polled until it
 * yields text, ends or runs out of time. Each post gets one retry for passing trouble, and one
 * deadline with its abort signal spans the whole path. Failures set a cooldown time shared by all
 * calls on this instance, and while it lasts calls are answered without a request.
 */
import { type TrainingLanguage, wait, withDeadline } from "@/core";
import { LISTENING_MS } from "../serviceState";
import {
  AsrBffError,
  type AsrResponse,
  type AsrStage,
  extractAsrText,
  getFetchError,
  isAsrConfigurationError,
  isRetryableAsrError,
  readAsrReply,
  speaksOfItself,
} from "./asrReply";
import { NOTHING_SAID, UNPLAYABLE } from "./wasAnswered";

const ASR_POLL_INTERVAL_MS = 1500;
const ASR_COOLDOWN_MS = 5000;
const ASR_CONFIG_COOLDOWN_MS = 30_000;
const ASR_RETRY_DELAY_MS = 700;

export interface ServiceAccess {
  fetch: typeof fetch;
  getHeaders(headers: Record<string, string>): Promise<Record<string, string>>;
}

export interface CloudAsrResult {
  text: string;
  latencyMs: number;
  success: boolean;
  error?: string;
}

/** The cloud recognizer. After a failure it is left alone for a while, so that a learner need not wait for it again. */
export function createCloudAsr({ fetch, getHeaders }: ServiceAccess) {
  let asrCooldownUntil = 0;

  async function postAsr(body: object, signal: AbortSignal, stage: AsrStage): Promise<AsrResponse> {
    const response = await fetch("/api/ai/asr", {
      method: "POST",
      headers: await getHeaders({ "Content-Type": "application/json" }),
      body: JSON.stringify(body),
      signal,
    });
    // The body is read before the status is tested, because the error takes its message from it.
    const reply = await readAsrReply(response);
    if (!response.ok) throw new AsrBffError(stage, response.status, reply);
    return reply;
  }

  async function postAsrWithRetry(body: object, signal: AbortSignal, stage: AsrStage): Promise<AsrResponse> {
    try {
      return await postAsr(body, signal, stage);
    } catch (error) {
      // Once the deadline has aborted the signal, another attempt could not succeed. Refusals are
      // judged by status, other errors by their wording.
      if (signal.aborted || !isRetryableAsrError(error)) throw error;
      console.warn(`[aliyunASR] ${stage} attempt 1 failed, retrying: ${(error as Error).message}`);
      await wait(ASR_RETRY_DELAY_MS);
      // A second failure goes to the caller as it is, so one post makes two requests at most.
      return postAsr(body, signal, stage);
    }
  }

  async function pollAsrTask(taskId: string, timeoutMs: number, signal: AbortSignal): Promise<string> {
    const startedAt = Date.now();
    let lastFetchError = "";
    // The wait comes first, so the first question is asked 1500 ms after the task was named. The
    // caller's deadline has the same length but began before the submission, so it normally ends
    // first.
    while (Date.now() - startedAt < timeoutMs) {
      await wait(ASR_POLL_INTERVAL_MS);
      const reply = await postAsrWithRetry({ taskId, fetchResult: true }, signal, "ASR poll");
      const text = extractAsrText(reply);
      if (text) return text;
      const status = String(reply.taskStatus ?? "").toUpperCase();
      // The text was looked for before the status, so words that come with a failed task are still
      // used. Upper case makes "failed" match as well.
      if (/FAILED|CANCELED/.test(status)) throw new Error(`ASR task ${status}`);
      // Success without text or fetch error means that nothing was heard. With a fetch error the
      // polling goes on, as a later reply may bring the result; if none does, that error is thrown
      // in place of the plain timeout.
      if (status.includes("SUCCEEDED")) {
        const fetchError = getFetchError(reply);
        if (!fetchError) return "";
        lastFetchError = fetchError;
      }
    }
    throw new Error(lastFetchError || "ASR task polling timeout");
  }

  async function submitAsrAudio(
    recording: { audioBase64: string; mimeType: string; lang: TrainingLanguage },
    timeoutMs: number,
    signal: AbortSignal,
  ): Promise<string> {
    const reply = await postAsrWithRetry(recording, signal, "ASR submit");
    const text = extractAsrText(reply);
    if (text) return text;
    const { taskId } = reply;
    // A service that answers at once may have heard nothing: that is no failure.
    if (!taskId && typeof reply.text === "string") return "";
    if (!taskId || typeof taskId !== "string") throw new Error("ASR BFF did not return a taskId");
    return pollAsrTask(taskId, timeoutMs, signal);
  }

  function startAsrCooldown(message: string): void {
    // "ASR submit: Unauthorized (E1)" rests the service for 30 s, "ASR submit: ASR BFF returned
    // 503" for 5 s.
    const duration = isAsrConfigurationError(message) ? ASR_CONFIG_COOLDOWN_MS : ASR_COOLDOWN_MS;
    asrCooldownUntil = Date.now() + duration;
    console.warn(
      `[aliyunASR] Temporarily cooling down ASR for ${duration / 1000}s after failure: ${message}`,
    );
  }

  function endCooldown(): void {
    asrCooldownUntil = 0;
  }

  const isAsrAvailable = (): boolean => Date.now() >= asrCooldownUntil;

  async function recognizeWithCloudAsr(
    audioBase64: string,
    mimeType: string,
    lang: TrainingLanguage = "mandarin",
    timeoutMs = LISTENING_MS,
  ): Promise<CloudAsrResult> {
    if (!isAsrAvailable()) {
      // Rounded up, so that 200 ms left reads as 1s.
      const seconds = Math.ceil((asrCooldownUntil - Date.now()) / 1000);
      const error = `Aliyun ASR cooling down (${seconds}s remaining)`;
      return { text: "", latencyMs: 0, success: false, error };
    }
    const startedAt = Date.now();
    // An empty text is what makes a result unsuccessful. The error is dropped when there is text,
    // which is why the caller below can pass NOTHING_SAID every time.
    const finish = (text: string, error: string): CloudAsrResult => ({
      text,
      latencyMs: Date.now() - startedAt,
      success: text !== "",
      ...(text === "" && { error }),
    });
    try {
      const text = await withDeadline(timeoutMs, (signal) =>
        submitAsrAudio({ audioBase64, mimeType, lang }, timeoutMs, signal),
      );
      // Thrown inside the try, so a model's answer about itself counts as a failure and starts the
      // cooldown.
      if (speaksOfItself(text)) throw new Error(`ASR wrote no transcript: ${text}`);
      // Reached with an empty text too: a service that heard nothing has still answered.
      endCooldown();
      return finish(text, NOTHING_SAID);
    } catch (error) {
      // The fault lies with this recording, so the next one need not wait for a cooldown.
      if (error instanceof AsrBffError && error.isUnplayable) return finish("", UNPLAYABLE);
      const message = error instanceof Error ? error.message : String(error);
      startAsrCooldown(message);
      return finish("", message);
    }
  }

  return { isAsrAvailable, endCooldown, recognizeWithCloudAsr };
}

export type CloudAsr = ReturnType<typeof createCloudAsr>;
