import { useCallback, useEffect, useState } from "react";
import { AnimatedSpeakerIcon, SpeakButton, UnheardPrompt, useOwnSpeech } from "@/engine";
import { CharacterGrid } from "@/modules/shared/handwriting";
import { watchSpeech } from "@/speech";
import type { WritingSessionItem } from "./banks";

const RATE = 0.9;
const SPEAK_DELAY_MS = 300;

type WritingPromptProps = {
  item: WritingSessionItem;
  isCantonese: boolean;
  playLabel: string;
  /** Says a dictated text as soon as it comes up. */
  speaksAtOnce: boolean;
  onNext: () => void;
};

/** What the learner is to write, or to answer. */
export function WritingPrompt(props: WritingPromptProps) {
  const { item, isCantonese } = props;
  const { type, stimulus, hint, pinyin } = item;
  const lang = isCantonese ? "zh-HK" : "zh-CN";
  if (type === "FREE") {
    return (
      <div className="grid gap-1 py-2">
        <div className="flex items-center gap-3">
          <h2 className="min-w-0 flex-1 text-prompt">{stimulus}</h2>
          <SpeakButton text={stimulus} lang={lang} />
        </div>
        {hint && <p className="text-muted">{hint}</p>}
      </div>
    );
  }
  return (
    <div className="grid justify-items-center gap-2 text-center">
      <p>{hint}</p>
      {type === "COPY" ? (
        <CharacterGrid text={stimulus} pinyin={pinyin} isCantonese={isCantonese} />
      ) : (
        <DictatedText {...props} text={stimulus} lang={lang} />
      )}
    </div>
  );
}

type DictatedTextProps = WritingPromptProps & { text: string; lang: string };

/** A text that is only heard. A second press stops it. */
function DictatedText({ text, lang, playLabel, speaksAtOnce, isCantonese, onNext }: DictatedTextProps) {
  const { speaking, start, stop, isRunning } = useOwnSpeech();
  const [sound, setSound] = useState<"unknown" | "heard" | "none">("unknown");
  useEffect(
    () =>
      watchSpeech((speech) => {
        if (speech.text !== text) return;
        // Once heard, it can be written down.
        setSound((known) => (speech.isHeard || known === "heard" ? "heard" : "none"));
      }),
    [text],
  );
  const play = useCallback(() => start(text, lang, RATE), [start, text, lang]);
  useEffect(() => {
    if (!speaksAtOnce) return;
    const timer = setTimeout(play, SPEAK_DELAY_MS);
    return () => clearTimeout(timer);
  }, [speaksAtOnce, play]);
  if (sound === "none") return <UnheardPrompt isCantonese={isCantonese} onAgain={play} onNext={onNext} />;
  return (
    <button
      type="button"
      aria-pressed={speaking}
      onClick={() => (isRunning() ? stop() : play())}
      className="group grid justify-items-center gap-2 rounded-card px-4 pt-1 font-bold text-brand"
    >
      <span className="grid size-record place-items-center rounded-full bg-brand-soft group-aria-pressed:bg-brand group-aria-pressed:text-white">
        <AnimatedSpeakerIcon size={48} isSpeaking={speaking} />
      </span>
      {playLabel}
    </button>
  );
}
