import { useEffect, useRef, useState } from "react";
import { useOwnSpeech } from "@/engine";
import { watchSpeech } from "@/speech";

const RATE = 0.9;

/** Says one card at a time, and notices when no voice of any kind can. */
export function useCardVoice(lang: "zh-CN" | "zh-HK") {
  const { speaking, start } = useOwnSpeech();
  const [cardId, setCardId] = useState("");
  const [unheard, setUnheard] = useState("");
  const latestPhrase = useRef("");

  useEffect(
    () =>
      watchSpeech(({ text, isHeard }) => text === latestPhrase.current && setUnheard(isHeard ? "" : text)),
    [],
  );

  return {
    speakingId: speaking ? cardId : null,
    /** The phrase of the last card, if it stayed silent. */
    unheard,
    closeNotice: () => setUnheard(""),
    say(id: string, phrase: string) {
      latestPhrase.current = phrase;
      setUnheard("");
      setCardId(id);
      start(phrase, lang, RATE);
    },
  };
}
