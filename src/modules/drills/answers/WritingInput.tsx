/*
 * Shows a task that is answered in writing: the prompt card, the place to write, and a dock with
 * the submit button. WrittenAnswer reports its text, its mode and any unread ink to state held
 * here, and the button sends the text with its mode to submitInput. The card depends on the
 * module: category copy shows its words in squares, the others a picture and a sentence. Below
 * that stands the line from getPattern, which for a cloze depends on hint level and attempt.
 */
import { Check } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, Card, classes, Phrases } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { Exercise, useHeldAnswer } from "@/modules/shared";
import { CharacterGrid, type WritingMode, WrittenAnswer } from "@/modules/shared/handwriting";
import { CATEGORY_COPY_PINYIN } from "../copying";
import { PromptImage } from "./PromptImage";
import type { NewAphasiaInputProps } from "./types";

const TEXTS = {
  mandarin: { pattern: "目标结构：", start: "第一个字：", picture: "提示图片", submit: "提交" },
  cantonese: { pattern: "目標結構：", start: "第一個字：", picture: "提示圖片", submit: "提交" },
};

/** What stands below the prompt. Of a cloze it is the solution, or its beginning: it comes only as a hint. */
function getPattern({ item, hintLevel, attemptNumber, isCantonese }: GEFAwaitingInputProps) {
  // Modules other than the cloze show their sentence frame at every hint level. A cloze shows
  // nothing at level 0, then the first character, and the frame only at level 3 from the second
  // attempt on: level 3 at attempt 1 still gives just the beginning. A falsy result makes the
  // caller leave the line out.
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const { sentenceFrame, firstSound } = item.hints;
  // Whoever failed at other items begins with many hints, but not by copying.
  if (item.module !== "writing_cloze" || (hintLevel === 3 && attemptNumber > 1))
    return sentenceFrame && texts.pattern + sentenceFrame;
  // A word of one character begins with all of it.
  return hintLevel > 0 && firstSound !== item.target.text && texts.start + firstSound;
}

/** A prompt to read, answered in writing: typed, or by hand on the pad. */
export function NewAphasiaWritingInput({ sourceItem, ...answer }: NewAphasiaInputProps) {
  const { item, isCantonese, registerInteraction, submitInput } = answer;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const pattern = getPattern(answer);
  const isCopy = item.module === "writing_category_copy";
  const [text, setText] = useState("");
  const [mode, setMode] = useState<WritingMode>("keyboard");
  // Reported by WrittenAnswer. It makes the submit button quiet but doesn't disable it: text that
  // is already there can still be sent.
  const [hasUnreadInk, setUnreadInk] = useState(false);
  // Ink counts as work even while the text is empty. So do mere spaces, although the button stays
  // disabled for them.
  useHeldAnswer(answer, (text !== "" || hasUnreadInk) && "work");

  // The text goes out as it was entered, untrimmed; trimming only decides whether the button is
  // enabled. `source` is the mode at the moment of submitting, so an answer begun on the pad and
  // finished on the keyboard counts as typed.
  const submit = () =>
    void submitInput({ type: "writing", value: text, confidence: 1, source: mode, timestamp: Date.now() });

  // Listens in the capture phase, so a press is registered before a control inside handles it, and
  // even if that control stops the event. The wrapper has no box of its own and leaves the layout
  // to Exercise.
  return (
    <div className="contents" onPointerDownCapture={registerInteraction}>
      <Exercise
        kind="writing"
        asked={
          <Card
            data-asked="text"
            className={classes(
              "answer-glow flex flex-wrap items-center justify-center gap-2 low:p-3 sideways:p-2",
              // Very large letters run around what stands beside them.
              !isCopy && "enlarged:flow-root",
            )}
          >
            <SpeakButton
              text={item.instruction}
              lang={isCantonese ? "zh-HK" : "zh-CN"}
              className="enlarged:float-left enlarged:mr-2"
            />
            <p className="phrases min-w-0 grow basis-[calc(100%---spacing(18))] leading-snug text-muted low:hidden">
              <Phrases text={item.instruction} />
            </p>
            {isCopy ? (
              <CategoryCopyWordGrid text={item.stimulus.content} isCantonese={isCantonese} />
            ) : (
              <div className="flex basis-full items-center gap-3 low:min-w-0 low:flex-1 low:basis-0 enlarged:contents">
                {/* Small, so that the place to write in is seen with it. */}
                <PromptImage
                  item={item}
                  // A picture that is missing doesn't give the word away either.
                  fallbackText={item.module === "writing_cloze" ? texts.picture : sourceItem.answer}
                  className="size-28 low:size-20 enlarged:float-left enlarged:clear-left enlarged:mr-2 enlarged:size-16 typing:clear-none sideways:size-14"
                />
                <h2 className="phrases min-w-0 flex-1 text-prompt low:text-lead enlarged:text-base enlarged:leading-tight enlarged:[&>span]:inline sideways:text-base">
                  <Phrases text={item.stimulus.content} />
                </h2>
              </div>
            )}
            {pattern && (
              <p className="basis-full leading-snug font-bold text-help enlarged:text-note enlarged:leading-tight sideways:leading-tight">
                {pattern}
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
  // Takes the prompt apart again that buildCategoryCopyItem joined: "橙子、葡萄、西瓜" gives three words.
  // Empty pieces, as after a trailing separator, are dropped. The word is also the React key, so a
  // prompt must not hold the same word twice.
  const words = text
    .split(/[、，,]/)
    .map((word) => word.trim())
    .filter(Boolean);
  // The list has no box either, so its items wrap as direct children of the card's flex row.
  // Pinyin is looked up by the simplified word, and left out for Cantonese.
  return (
    <ul className="contents">
      {words.map((word) => (
        <li
          key={word}
          className="rounded-control bg-sunk/50 p-2 [zoom:0.8] md:[zoom:1] low:[zoom:0.7] enlarged:[zoom:0.55] sideways:[zoom:0.7]"
        >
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
