import { existsSync } from "node:fs";
import { join } from "node:path";
import type { ServiceState } from "../../src/speech/serviceState";

const MODEL_FILES = ["model.int8.onnx", "tokens.txt"];

export type Recogniser = {
  /** Whether this machine understands speech, or how far its model is. */
  state(): Pick<ServiceState, "speech" | "percent">;
};

export function createRecogniser(folder: string): Recogniser {
  return {
    state: () => ({ speech: MODEL_FILES.every((name) => existsSync(join(folder, name))) ? "ready" : "none" }),
  };
}
