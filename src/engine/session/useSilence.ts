import { useEffect, useState } from "react";
import { watchSpeech } from "@/speech";
import type { GEFSession } from "./sessionState";

type Silence = "none" | "texts" | "noticed" | "prompt";

/**
 * Whether the device has lost its voice. An item whose prompt nobody could hear is held, so that neither its time runs out
 * nor a guess counts; in a cloud room the guide decides how to go on.
 */
export function useSilence(session: GEFSession, isInRoom: boolean) {
  const [silence, setSilence] = useState<Silence>("none");
  useEffect(() => {
    let heardItemId: string | undefined;
    return watchSpeech(({ text, isHeard }) => {
      const { phase, itemContext } = session.getState();
      const { id, stimulus, target } = itemContext?.currentItem ?? {};
      const isPrompt = stimulus?.type === "audio" && [stimulus.content, target?.text].includes(text);
      if (isHeard) {
        if (isPrompt) heardItemId = id;
        setSilence("none");
      } else if (isPrompt && !isInRoom && heardItemId !== id && phase === "AWAITING_INPUT") {
        setSilence("prompt");
        session.pause();
      } else {
        setSilence((known) => (known === "none" ? "texts" : known));
      }
    });
  }, [session, isInRoom]);
  return { silence, closeNotice: () => setSilence("noticed") };
}
