import { useEffect } from "react";
import type { GEFAwaitingInputProps, GEFHeldAnswer } from "@/engine";

/** Tells the engine what the learner has in hand, for as long as it is there: no item ends over it. */
export function useHeldAnswer(
  { holdAnswer }: Pick<GEFAwaitingInputProps, "holdAnswer">,
  held: GEFHeldAnswer | null | false,
): void {
  useEffect(() => (held ? holdAnswer(held) : undefined), [holdAnswer, held]);
}
