import { createListeners } from "@/core";
import { recognizeHandwriting } from "@/speech";

/** For so long a learner waits for the text of a drawing; then another try is offered. */
const PATIENCE_MS = 30_000;

export interface RecognitionState {
  isRecognizing: boolean;
  /** The last drawing could not be read. */
  hasFailed: boolean;
  /** The pad holds ink that no text stands for yet. */
  hasUnreadInk: boolean;
}

/**
 * Turns what is on a handwriting pad into text, one drawing at a time. A text that comes after its drawing was
 * dropped is dropped too.
 */
export function createRecognition(
  onText: (text: string) => void,
  recognize: (image: string) => Promise<string> = recognizeHandwriting,
) {
  const { subscribe, tellListeners } = createListeners();
  let state: RecognitionState = { isRecognizing: false, hasFailed: false, hasUnreadInk: false };
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest = 0;
  let hasInk = false;
  /** Strokes were written while the others were being read. */
  let hasNewInk = false;

  function update(change: Partial<RecognitionState>): void {
    state = { ...state, ...change };
    tellListeners();
  }

  function settle(change: Partial<RecognitionState>): void {
    latest++;
    clearTimeout(timer);
    update({ isRecognizing: false, hasFailed: false, ...change });
  }

  /** Whoever has left the pad meanwhile types instead, and needs no advice to do so. */
  const fail = () => settle({ hasFailed: hasInk, hasUnreadInk: hasInk });

  return {
    getState: () => state,
    subscribe,

    async request(image: string): Promise<void> {
      settle({ isRecognizing: true });
      hasNewInk = false;
      const mine = latest;
      timer = setTimeout(fail, PATIENCE_MS);
      try {
        const text = await recognize(image);
        if (mine !== latest) return;
        if (!text) return fail();
        settle({ hasUnreadInk: hasNewInk });
        onText(text);
      } catch (error) {
        console.error("Handwriting recognition failed:", error);
        if (mine === latest) fail();
      }
    },

    /** The learner has written on, taken strokes back or left the pad. */
    changeInk(isThere: boolean): void {
      hasInk = isThere;
      hasNewInk = isThere;
      update({ hasUnreadInk: isThere });
    },

    /** The drawing is gone, or its text isn't wanted any more. */
    drop: () => settle({ hasUnreadInk: false }),
  };
}
