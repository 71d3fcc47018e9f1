/*
 * Lays out one naming task: the picture, the hints that have a text, and the dock that takes the
 * spoken answer. The level settings decide what is open or spoken at the start. Pressing a hint
 * comes back through one callback that both opens and speaks it, while the dock reports recording
 * to the same prompt voice.
 */
import { useState } from "react";
import type { ContentEntry } from "@/content";
import type { GEFAwaitingInputProps } from "@/engine";
import { SpokenAnswerDock, useAutoSpeech, usePromptVoice } from "@/modules/shared";
import { getHintTexts, NAMING_HINTS, type NamingHintKey } from "./hints";
import type { NamingLevel } from "./levels";
import { NamingHints } from "./NamingHints";
import { NamingPicture } from "./NamingPicture";

const WORD_RATE = 0.8;

type NamingAnswerViewProps = GEFAwaitingInputProps & {
  namingCfg: NamingLevel;
  /** Concept id → its word, with all that helps to find it. */
  resolvedMap: ReadonlyMap<string, ContentEntry>;
};

/** One picture to name, between the hints that its level allows. */
export function NamingAnswerView({ namingCfg, resolvedMap, ...answer }: NamingAnswerViewProps) {
  const { item, isCantonese } = answer;
  const { availableHints, hintsAutoReveal, autoPlayWord } = namingCfg;
  // React reads this start value at mounting only, so a new picture starts with fresh hints only
  // if the view is mounted anew.
  const [revealed, setRevealed] = useState(hintsAutoReveal ? availableHints : []);
  const { say, setRecording } = usePromptVoice(isCantonese);
  // The hook runs at every level, as hooks may not be conditional; the level changes its text
  // instead.
  useAutoSpeech(say, autoPlayWord ? item.stimulus.content : "", WORD_RATE);

  // A further press adds the key again, which changes nothing on screen: NamingHints just asks
  // whether the list includes it.
  const reveal = (key: NamingHintKey, hint: string) => {
    setRevealed((keys) => [...keys, key]);
    say(hint);
  };
  const hints = {
    texts: getHintTexts(item, resolvedMap.get(item.id)),
    revealed,
    isCantonese,
    onReveal: reveal,
  };
  // An emotion has no colour to hint at: a button that says nothing would only puzzle.
  const offered = availableHints.filter((key) => hints.texts[key]);
  // Level 4 offers just firstSound, which stands right; the left list is then empty and
  // NamingHints draws nothing for it.
  const keysOn = (side: "left" | "right") => offered.filter((key) => NAMING_HINTS[key].side === side);

  // The picture comes first in the markup, so it leads on narrow screens; the column classes put
  // it between the hints on wide ones.
  return (
    <>
      <div className="beside-dock @container mx-auto flex w-full max-w-5xl flex-1 flex-col px-4 md:px-6 md:pb-3 sideways:pb-0">
        <div className="flex flex-1 flex-col gap-2 @2xl:grid @2xl:grid-cols-[1fr_minmax(auto,min(26rem,45%))_1fr] @2xl:gap-5">
          <NamingPicture item={item} namingCfg={namingCfg} isCantonese={isCantonese} />
          <NamingHints keys={keysOn("left")} className="@2xl:col-start-1 @2xl:row-start-1" {...hints} />
          <NamingHints keys={keysOn("right")} className="@2xl:col-start-3 @2xl:row-start-1" {...hints} />
        </div>
      </div>
      <SpokenAnswerDock answer={answer} logTag="[NamingTraining]" onRecordingChange={setRecording} />
    </>
  );
}
