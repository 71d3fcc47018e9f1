import type { GEFAdapter } from "@/engine";

type Judge = NonNullable<GEFAdapter["evaluation"]>["evaluate"];

/** For sounds to say after a model: help comes while the learner tries, but no item ends over its time. */
export const createSoundAdapter = (evaluate: Judge): GEFAdapter => ({
  taskType: "speech",
  timing: { getTimeoutMs: () => 0, onTimeout: () => "hint_escalate", ambientMode: "breathing_glow" },
  evaluation: { evaluate },
});
