import { Check } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, Card, Phrases } from "@/core/ui";
import { Exercise, useHeldAnswer } from "@/modules/shared";
import { CharacterGrid, type WritingMode, WrittenAnswer } from "@/modules/shared/handwriting";
import { CATEGORY_COPY_PINYIN } from "../copying";
import { PromptImage } from "./PromptImage";
import type { NewAphasiaInputProps } from "./types";

const TEXTS = {
  mandarin: { pattern: "目标结构：", submit: "提交" },
  cantonese: { pattern: "目標結構：", submit: "提交" },
};

/** A prompt to read, answered in writing: typed, or by hand on the pad. */
export function NewAphasiaWritingInput({ sourceItem, ...answer }: NewAphasiaInputProps) {
  const { item, isCantonese, registerInteraction, submitInput } = answer;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const [text, setText] = useState("");
  const [mode, setMode] = useState<WritingMode>("keyboard");
  const [hasUnreadInk, setUnreadInk] = useState(false);
  useHeldAnswer(answer, (text !== "" || hasUnreadInk) && "work");

  const submit = () =>
    void submitInput({ type: "writing", value: text, confidence: 1, source: mode, timestamp: Date.now() });

  return (
    <div className="contents" onPointerDownCapture={registerInteraction}>
      <Exercise
        kind="writing"
        asked={
          <Card data-asked="text" className="answer-glow grid gap-2 low:p-3 sideways:gap-1 sideways:p-2">
            <p className="phrases leading-snug text-muted low:hidden">
              <Phrases text={item.instruction} />
            </p>
            {item.module === "writing_category_copy" ? (
              <CategoryCopyWordGrid text={item.stimulus.content} isCantonese={isCantonese} />
            ) : (
              <div className="flex items-center gap-3">
                {/* Small, so that the place to write in is seen with it. */}
                <PromptImage
                  item={item}
                  fallbackText={sourceItem.answer}
                  className="size-28 low:size-20 enlarged:size-16 sideways:size-14"
                />
                <h2 className="phrases min-w-0 flex-1 text-prompt low:text-lead enlarged:text-base enlarged:leading-tight">
                  <Phrases text={item.stimulus.content} />
                </h2>
              </div>
            )}
            {item.hints.sentenceFrame && (
              <p className="leading-snug font-bold text-help enlarged:text-note enlarged:leading-tight sideways:leading-tight">
                {texts.pattern}
                {item.hints.sentenceFrame}
              </p>
            )}
          </Card>
        }
        dock={
          <AnswerDock>
            <Button
              data-next
              wide
              icon={Check}
              className="max-w-3xl"
              look={hasUnreadInk ? "quiet" : "primary"}
              disabled={!text.trim()}
              onClick={submit}
            >
              {texts.submit}
            </Button>
          </AnswerDock>
        }
      >
        <WrittenAnswer
          text={text}
          onChange={setText}
          mode={mode}
          onModeChange={setMode}
          isCantonese={isCantonese}
          isOver={false}
          onUnreadInk={setUnreadInk}
        />
      </Exercise>
    </div>
  );
}

/** The words to copy, each in squares of its own. */
function CategoryCopyWordGrid({ text, isCantonese }: { text: string; isCantonese: boolean }) {
  const words = text
    .split(/[、，,]/)
    .map((word) => word.trim())
    .filter(Boolean);
  return (
    <ul className="flex flex-wrap justify-center gap-2 low:[zoom:0.7] enlarged:[zoom:0.55] sideways:[zoom:0.7]">
      {words.map((word) => (
        <li key={word} className="rounded-control bg-sunk/50 p-2">
          <CharacterGrid
            size="compact"
            text={word}
            pinyin={isCantonese ? undefined : CATEGORY_COPY_PINYIN[word]}
            isCantonese={isCantonese}
          />
        </li>
      ))}
    </ul>
  );
}
