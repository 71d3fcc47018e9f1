/*
 * Shows what is to be written, in one of three forms chosen by the item's type: a free task with a
 * button to hear it, a dictated text that is heard but not shown, or characters to copy in a grid.
 * Dictation has a part of its own, which plays the text, watches whether it was really heard, and
 * offers another way on if not.
 */
import { useCallback, useEffect, useState } from "react";
import { Card } from "@/core/ui";
import { SpeakButton, UnheardPrompt, useOwnSpeech } from "@/engine";
import { HeardCard, ListenButton, TaskCard } from "@/modules/shared";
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
      <TaskCard givesWay speaker={<SpeakButton text={stimulus} lang={lang} size={28} />} task={stimulus}>
        {hint && <p className="col-span-full text-muted">{hint}</p>}
      </TaskCard>
    );
  }
  if (type === "DICTATION") {
    return (
      <HeardCard button={<DictatedText {...props} text={stimulus} lang={lang} />}>
        <p className="font-bold">{hint}</p>
      </HeardCard>
    );
  }
  // What is left is copying, the one kind whose text stands in squares with its syllables.
  return (
    <Card data-asked="text" className="grid gap-2 text-center low:p-3 md:py-4">
      <p className="low:hidden">{hint}</p>
      {/* Whoever copies needs the place to write in as much. */}
      <div className="low:[zoom:0.7] enlarged:[zoom:0.5] sideways:[zoom:0.55]">
        <CharacterGrid text={stimulus} pinyin={pinyin} isCantonese={isCantonese} />
      </div>
    </Card>
  );
}

type DictatedTextProps = WritingPromptProps & { text: string; lang: string };

/** A text that is only heard. A second press stops it. */
function DictatedText({ text, lang, playLabel, speaksAtOnce, isCantonese, onNext }: DictatedTextProps) {
  const { speaking, start, stop, isRunning } = useOwnSpeech();
  // Starts as "unknown". A failed attempt turns it to "none", but never takes back "heard"; a
  // later success turns "none" into "heard" and brings the listening button back.
  const [sound, setSound] = useState<"unknown" | "heard" | "none">("unknown");
  useEffect(
    () =>
      watchSpeech((speech) => {
        // The watcher is told of other speech too, so reports about any other text are passed
        // over.
        if (speech.text !== text) return;
        // Once heard, it can be written down.
        setSound((known) => (speech.isHeard || known === "heard" ? "heard" : "none"));
      }),
    [text],
  );
  // Kept the same between renders, because the effect below depends on it: a new function each
  // time would start the dictation again.
  const play = useCallback(() => start(text, lang, RATE), [start, text, lang]);
  useEffect(() => {
    if (!speaksAtOnce) return;
    const timer = setTimeout(play, SPEAK_DELAY_MS);
    // Leaving, or a change of text within the delay, cancels the playing that was still to come.
    return () => clearTimeout(timer);
  }, [speaksAtOnce, play]);
  if (sound === "none") return <UnheardPrompt isCantonese={isCantonese} onAgain={play} onNext={onNext} />;
  return (
    <ListenButton speaking={speaking} label={playLabel} onClick={() => (isRunning() ? stop() : play())} />
  );
}
