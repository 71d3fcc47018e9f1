import { setTimeout as pause } from "node:timers/promises";
import type { TextService } from "../settings";
import { fetchOutside } from "../wayOut";

/** For all tries together. */
const TIMEOUT_MS = 120_000;
/** A learner who waits for a partner's line gives up after twelve seconds. */
const LONGEST_PAUSE_MS = 8000;
/** Where a service doesn't say when it has time again. */
const USUAL_PAUSE_MS = 2000;

/** Some services call it a fault of their own when their model can't read the form of a request. */
const MAY_BE_THE_FORM = [400, 422, 500];

type ChatRequest = { model: string; messages: unknown[]; [wish: string]: unknown };
type ChatMessage = { role?: unknown; content?: unknown } | null | undefined;

/** Not every model knows a system message: what it says then begins the first question. */
function withoutSystem(messages: unknown[]): unknown[] {
  const [system, question, ...rest] = messages as ChatMessage[];
  const isBoth = system?.role === "system" && question?.role === "user";
  if (!isBoth || typeof question.content !== "string") return messages;
  return [{ role: "user", content: `${system.content}\n\n${question.content}` }, ...rest];
}

/** How long a busy service asks to be left alone: in seconds, or until a moment. No number when it says neither. */
function readPause(retryAfter: string | null): number {
  if (retryAfter === null) return USUAL_PAUSE_MS;
  const seconds = Number(retryAfter);
  return Number.isNaN(seconds) ? Date.parse(retryAfter) - Date.now() : seconds * 1000;
}

/**
 * What a service with the usual chat interface answers. One that is busy is asked again, and one that doesn't take the
 * request is asked for nothing but an answer: models differ in which of the finer wishes they know. Throws when the
 * service can't be reached, or when `left` says that nobody waits any more.
 */
export async function askService({ url, key }: TextService, request: ChatRequest, left: AbortSignal) {
  const signal = AbortSignal.any([left, AbortSignal.timeout(TIMEOUT_MS)]);
  const plain: ChatRequest = { model: request.model, messages: withoutSystem(request.messages) };
  let body = request;
  let hasPaused = false;
  for (;;) {
    const response = await fetchOutside(url, {
      method: "POST",
      headers: { "Content-Type": "application/json", ...(key && { Authorization: `Bearer ${key}` }) },
      body: JSON.stringify(body),
      signal,
    });
    const { status } = response;
    const text = await response.text();
    const pauseMs = readPause(response.headers.get("retry-after"));
    if (status === 429 && !hasPaused && pauseMs <= LONGEST_PAUSE_MS) {
      hasPaused = true;
      await pause(Math.max(0, pauseMs), undefined, { signal });
    } else if (MAY_BE_THE_FORM.includes(status) && body !== plain) {
      body = plain;
    } else {
      return { status, text };
    }
  }
}

const LONGEST_QUOTE = 300;

/**
 * A service's own code and message, for the administrator: without the key, and without what somebody has written, since
 * services like to repeat what they refuse.
 */
export function quoteRefusal(text: string, key: string | null, messages: unknown[]): string {
  const sent = JSON.stringify(messages);
  const words = readWords(text);
  return (
    (key ? words.replaceAll(key, "…") : words)
      .replace(/\p{Script=Han}{2,}|\d{4,}/gu, (run) => (sent.includes(run) ? "…" : run))
      // The number of this one request would make each refusal a new one.
      .replace(/[\da-f-]{24,}/gi, "…")
      .replace(/\s+/g, " ")
      .slice(0, LONGEST_QUOTE)
  );
}

/** Most services word a refusal alike; of any other, all is told. */
function readWords(text: string): string {
  try {
    const reply = JSON.parse(text) as { error?: object; choices?: unknown };
    // What a model says to a learner is nobody else's to read.
    if (reply.choices) return "choices";
    const { code, type, message } = (reply.error ?? reply) as Record<string, unknown>;
    if (typeof message === "string") return [code ?? type, message].filter(Boolean).join(": ");
  } catch {}
  return text;
}
