/*
 * Tells the learner that no sound can be played, in one of two ways. An item that depends on
 * hearing is replaced by a card that offers another try or the next item; for others a banner that
 * can be closed is enough. Both take their words from one table, and both leave every action to
 * the callbacks they are given.
 */
import { Volume2, VolumeX } from "lucide-react";
import { Banner, Button, StateCard } from "@/core/ui";

/**
 * Both languages need the same keys, since the components read them without checking which
 * language was picked.
 */
const TEXTS = {
  mandarin: {
    noSound: "现在放不出声音，可以看着屏幕接着练。",
    unheard: "现在放不出声音，听不到这一题。",
    noHarm: "不影响你的成绩。可以再听一次，也可以先做下一题。",
    again: "再听一次",
    next: "下一题 →",
  },
  cantonese: {
    noSound: "而家出唔到聲，可以睇住畫面繼續練。",
    unheard: "而家出唔到聲，聽唔到呢一題。",
    noHarm: "唔影響你嘅成績。可以再聽一次，亦可以做下一題先。",
    again: "再聽一次",
    next: "下一題 →",
  },
};

const textsFor = (isCantonese: boolean) => TEXTS[isCantonese ? "cantonese" : "mandarin"];

/**
 * Both ways out are required, so the card can't leave the learner stuck on an item without sound.
 */
type UnheardPromptProps = { isCantonese: boolean; onAgain: () => void; onNext: () => void };

/** Stands in place of an item that can only be heard: an answer to it would be a guess. */
export function UnheardPrompt({ isCantonese, onAgain, onNext }: UnheardPromptProps) {
  const texts = textsFor(isCantonese);
  return (
    <StateCard
      state="failed"
      icon={VolumeX}
      title={texts.unheard}
      className="m-auto w-[calc(100%---spacing(8))] max-w-xl"
      action={
        <>
          <Button wide icon={Volume2} onClick={onAgain}>
            {texts.again}
          </Button>
          <Button wide look="quiet" onClick={onNext}>
            {texts.next}
          </Button>
        </>
      }
    >
      {texts.noHarm}
    </StateCard>
  );
}

/** For items that can be done without a voice. */
export function NoSoundBanner({ isCantonese, onClose }: { isCantonese: boolean; onClose: () => void }) {
  return (
    <Banner meaning="almost" onClose={onClose}>
      {textsFor(isCantonese).noSound}
    </Banner>
  );
}
