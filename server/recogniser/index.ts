import { statSync } from "node:fs";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import type { ServiceState } from "../../src/speech/serviceState";
import { fetchOutside } from "../wayOut";
import { createEngine, type Heard } from "./engine";
import { MODEL, MODEL_ADDRESSES } from "./model";
import { findMissing, type Supply, supplyModel } from "./supply";
import type { Tell } from "./teller";

const SILENCE_MS = 20_000;
const COPYING_MS = 1000;

export type Recogniser = {
  /** Whether this machine understands speech, or how far its model is. */
  state(): Pick<ServiceState, "speech" | "percent">;
  /**
   * What was said in the recording of a page's request, which comes as it was sent; null for whoever has left
   * meanwhile.
   */
  hear(sent: Buffer, caller: string, signal: AbortSignal): Promise<Heard | null>;
  /** Makes ready what is needed, in the background. */
  start(options: { fetches: boolean; tell: Tell }): Promise<void>;
  stop(): void;
};

type Source = Pick<Supply, "model" | "addresses" | "fetch" | "silenceMs">;

const SOURCE: Source = {
  model: MODEL,
  addresses: MODEL_ADDRESSES,
  fetch: fetchOutside,
  silenceMs: SILENCE_MS,
};

export function createRecogniser(folder: string, source = SOURCE): Recogniser {
  const { model } = source;
  const isWhole = () => findMissing({ folder, model }).length === 0;
  /** Another one after each change of the files. */
  const readStamp = () =>
    model
      .map(({ name }) => statSync(join(folder, name), { throwIfNoEntry: false }))
      .map((file) => `${file?.size} ${file?.mtimeMs}`)
      .join();
  const engine = createEngine(["model.int8.onnx", "tokens.txt"].map((name) => join(folder, name)));
  const stopping = new AbortController();
  const { signal } = stopping;
  let state: ReturnType<Recogniser["state"]> = { speech: isWhole() ? "ready" : "none" };

  const onPercent = (tell: Tell) => (percent: number | null) => {
    if (percent === state.percent) return;
    state = percent === null ? { speech: "none" } : { speech: "coming", percent };
    if (percent !== null) tell(`Fetching what understands speech: ${percent} % of 240 MB`, true);
  };

  async function makeReady({ fetches, tell }: Parameters<Recogniser["start"]>[0]) {
    if (!fetches && !isWhole()) return;
    for (;;) {
      const stamp = readStamp();
      try {
        // Where it doesn't even run, nothing is fetched for it.
        await engine.open();
      } catch {
        if (signal.aborted) return;
        state = { speech: "none" };
        // Whoever puts it there by hand is still copying.
        if (readStamp() !== stamp) {
          await wait(COPYING_MS, undefined, { signal, ref: false });
          continue;
        }
        const reason = isWhole()
          ? `the model in ${folder} can't be opened. Where 1 GB of memory is free, it is damaged: delete it, and the next start fetches it anew`
          : "the program for it doesn't run on this machine";
        return tell(`Speech is not understood here: ${reason}.`);
      }
      if (isWhole()) break;
      await supplyModel({ ...source, folder, signal, tell, onPercent: onPercent(tell) });
    }
    state = { speech: "ready" };
    tell("Speech is understood, on this machine alone.");
  }

  return {
    state: () => state,
    hear: engine.hear,
    // Whatever went wrong has been told.
    start: (options) => makeReady(options).catch(() => {}),
    stop() {
      stopping.abort();
      engine.stop();
    },
  };
}
