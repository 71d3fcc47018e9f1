import { Eye } from "lucide-react";
import { type ReactNode, useState } from "react";
import { Button, Phrases } from "@/core/ui";
import { HeardCard } from "./HeardCard";
import { SpokenPrompt } from "./SpokenPrompt";

const TEXTS = {
  mandarin: { replay: "播放语音", reveal: "点击显示文字" },
  cantonese: { replay: "播放語音", reveal: "點擊顯示文字" },
};

/** The reveal button is gone by then: without this, the next Tab would start at the top of the page. */
const takeFocus = (element: HTMLElement | null) => element?.focus();

type HeardTextProps = {
  text: string;
  isCantonese: boolean;
  /** Of the first reading; the replay has a pace of its own. */
  rate?: number;
  /** What stands there once the learner asks to read it: the text itself, if nothing else. */
  written?: string;
  /** On a small phone too many answers stand below the button. */
  givesWay?: boolean;
  /** What to do with it. */
  children?: ReactNode;
};

/** Says a text as soon as it is shown, and again on request. It can be read only by those who ask for it. */
export function HeardText({ text, isCantonese, rate, written = text, givesWay, children }: HeardTextProps) {
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const [isRevealed, setRevealed] = useState(false);
  return (
    <HeardCard
      button={
        <SpokenPrompt
          text={text}
          isCantonese={isCantonese}
          rate={rate}
          replay={texts.replay}
          givesWay={givesWay}
        />
      }
    >
      {isRevealed ? (
        <h2 ref={takeFocus} tabIndex={-1} className="phrases text-prompt font-bold enlarged:text-lead">
          <Phrases text={written} />
        </h2>
      ) : (
        <Button
          look="quiet"
          size="compact"
          icon={Eye}
          className="gap-2! px-3!"
          aria-label={texts.reveal}
          onClick={() => setRevealed(true)}
        >
          <span className="phrases">
            <Phrases text={texts.reveal} />
          </span>
        </Button>
      )}
      {children}
    </HeardCard>
  );
}
