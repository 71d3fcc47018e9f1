import type { TrainingLanguage } from "@/core";
import { type AssessmentProtocolItem, getItemTexts } from "./protocol";
import { ASSESSMENT_TEXTS } from "./texts";
import type { AssessmentVoice } from "./voice";

const SLOW = 0.8;
const NORMAL = 0.85;
const CUE_DELAY_MS = 500;
const PAUSE_AFTER_INTRO_MS = 1000;

/** Resolves later, or never once the signal has ended what it was for. */
export function pause(ms: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => !signal.aborted && resolve(), ms);
    signal.addEventListener("abort", () => clearTimeout(timer), { once: true });
  });
}

/** What one item says: its beginning by itself, the rest at the learner's wish. */
export function createItemSpeech(
  item: AssessmentProtocolItem,
  language: TrainingLanguage,
  voice: AssessmentVoice,
) {
  const { stimulus, instruction } = getItemTexts(item, language === "cantonese");
  /** Gives way to recording, and to the learner's own wish to hear the item. */
  let beginning = new AbortController();
  let said: Promise<void> = Promise.resolve();
  let isHeard = item.stimulusType === "image";
  let isAsked = isHeard;

  async function sayStimulus(): Promise<void> {
    isAsked = true;
    if ((await voice.say(stimulus, NORMAL)) === "heard") isHeard = true;
  }

  async function begin(intro: string | undefined, signal: AbortSignal, onAsk: () => void): Promise<void> {
    if (intro) await voice.say(intro, SLOW);
    onAsk();
    if (signal.aborted) return;
    await pause(intro ? PAUSE_AFTER_INTRO_MS : CUE_DELAY_MS, signal);
    if (item.stimulusType === "audio") await sayStimulus();
    else await voice.say(instruction, item.subtest === "naming" ? NORMAL : SLOW);
  }

  return {
    /**
     * `introducesPart`: it is the first of its subtest that the learner gets. `onAsk`: the introduction is over, or was cut
     * short; now it is the learner's turn.
     */
    begin(introducesPart: boolean, onAsk: () => void): void {
      beginning = new AbortController();
      const intro = introducesPart ? ASSESSMENT_TEXTS[language].partIntros[item.subtest] : undefined;
      said = begin(intro, beginning.signal, onAsk);
    },

    sayInstruction: () => void voice.say(instruction, SLOW),

    sayAgain(): void {
      beginning.abort();
      said = sayStimulus();
    },

    /** A text can only be repeated once all of it has been said; anything else may be answered at once. */
    whenReadyToRecord: (): Promise<void> => (item.subtest === "repetition" ? said : Promise.resolve()),

    /** Its question has begun. */
    isAsked: () => isAsked,

    /** Nobody can answer what never reached them. */
    isHeard: () => isHeard,

    end(): void {
      beginning.abort();
      voice.hush();
    },
  };
}

export type ItemSpeech = ReturnType<typeof createItemSpeech>;
