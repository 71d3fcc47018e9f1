import { createListeners, fetchFromApi, withDeadline } from "@/core";
import type { ServiceState } from "./serviceState";

const AGAIN_MS = 15_000;
const PATIENCE_MS = 5000;

/** A backend that doesn't say what it can do has everything; one that is dead is found out when it is needed. */
const EVERYTHING: ServiceState = { speech: "ready", scores: true, texts: true };

const isState = (value: unknown): value is ServiceState =>
  ["ready", "coming", "none"].includes((value as ServiceState | null)?.speech as string);

/** Knows what the server can do. Asked for the first time it finds out, and then every 15 s until speech is understood. */
export function createServiceWatch(ask: (signal: AbortSignal) => Promise<Response>) {
  const { subscribe, tellListeners } = createListeners();
  let state = EVERYTHING;
  let isSettled = false;
  let askedAt = Number.NEGATIVE_INFINITY;
  let firstAnswer: Promise<void> | undefined;
  let watchers = 0;
  let timer: ReturnType<typeof setInterval> | undefined;

  async function learn(): Promise<void> {
    askedAt = Date.now();
    try {
      const response = await withDeadline(PATIENCE_MS, ask);
      const told: unknown = response.status === 404 ? EVERYTHING : await response.json();
      // What a dead service or a page in its place answers tells nothing new.
      if (!isState(told)) return;
      state = told;
      isSettled = state.speech === "ready";
      if (isSettled) clearInterval(timer);
      tellListeners();
    } catch {}
  }

  function learnWhenDue(): void {
    if (isSettled || Date.now() - askedAt < AGAIN_MS) return;
    const answer = learn();
    firstAnswer ??= answer;
  }

  function watchOn(): void {
    if (watchers > 0 && !isSettled) timer = setInterval(learn, AGAIN_MS);
    learnWhenDue();
  }

  return {
    getServices: (): ServiceState => state,

    /** What had been there has refused: after a restart, the server may lack it. */
    doubtServices(): void {
      if (!isSettled) return;
      isSettled = false;
      watchOn();
    },

    /** Waits for the first answer only: a learner isn't kept for what has hardly changed. */
    async knowServices(): Promise<ServiceState> {
      learnWhenDue();
      await firstAnswer;
      return state;
    },

    /** Tells of every change, and goes on asking for as long as somebody wants to know. */
    watchServices(listener: () => void): () => void {
      const stop = subscribe(listener);
      if (watchers++ === 0) watchOn();
      else learnWhenDue();
      return () => {
        stop();
        if (--watchers === 0) clearInterval(timer);
      };
    },
  };
}

export const { getServices, knowServices, watchServices, doubtServices } = createServiceWatch((signal) =>
  fetchFromApi("/api/ai/state", { signal }),
);

/** For one of the services: what is missing gets no request. */
export const fetchWhere =
  (isThere: (services: ServiceState) => boolean): typeof fetch =>
  async (...request) => {
    if (!isThere(await knowServices())) throw new Error("服务器没有接入这项服务。");
    const response = await fetchFromApi(...request);
    if (response.status === 503) doubtServices();
    return response;
  };
