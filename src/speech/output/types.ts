export interface SpeakOptions {
  /** "zh-CN" for Mandarin (default), "zh-HK" for Cantonese. */
  lang?: string;
  /** Speaking rate, 1 = normal; default 0.85. */
  rate?: number;
  /** The path of a recording that is played in place of a voice. */
  recording?: string;
  /** Called once, before anything is spoken. */
  onStart?: () => void;
  /** Called exactly once, whether the text was spoken, stopped or failed. */
  onEnd?: () => void;
}

/** False when no voice of any kind could say the text, or its recording could not be played. */
export type SpeechListener = (speech: { text: string; isHeard: boolean }) => void;
