import { Check } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, Phrases } from "@/core/ui";
import { useHeldAnswer } from "@/modules/shared";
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
    <>
      <div
        className="mx-auto grid w-full max-w-2xl gap-3 px-4 py-2"
        onPointerDownCapture={registerInteraction}
      >
        <div className="grid justify-items-center gap-2 rounded-card bg-white p-3 text-center shadow-card">
          {/* Small, so that the place to write in is seen with it. */}
          <PromptImage item={item} fallbackText={sourceItem.answer} className="size-[min(8rem,16dvh)]" />
          <p className="text-muted">{item.instruction}</p>
          {item.module === "writing_category_copy" ? (
            <CategoryCopyWordGrid text={item.stimulus.content} isCantonese={isCantonese} />
          ) : (
            <h2 className="phrases text-prompt font-bold">
              <Phrases text={item.stimulus.content} />
            </h2>
          )}
          {item.hints.sentenceFrame && (
            <p className="text-lead font-bold text-help">
              {texts.pattern}
              {item.hints.sentenceFrame}
            </p>
          )}
        </div>
        <WrittenAnswer
          text={text}
          onChange={setText}
          mode={mode}
          onModeChange={setMode}
          isCantonese={isCantonese}
          isOver={false}
          onUnreadInk={setUnreadInk}
        />
      </div>
      <AnswerDock>
        <Button
          data-next
          wide
          icon={Check}
          className="max-w-2xl"
          look={hasUnreadInk ? "quiet" : "primary"}
          disabled={!text.trim()}
          onClick={submit}
        >
          {texts.submit}
        </Button>
      </AnswerDock>
    </>
  );
}

/** The words to copy, each in squares of its own. */
function CategoryCopyWordGrid({ text, isCantonese }: { text: string; isCantonese: boolean }) {
  const words = text
    .split(/[、，,]/)
    .map((word) => word.trim())
    .filter(Boolean);
  return (
    <ul className="flex flex-wrap justify-center gap-2">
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
