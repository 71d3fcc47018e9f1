import { Delete, Eraser } from "lucide-react";
import { useEffect, useRef } from "react";
import { Button, Choice, classes, IconButton, Notice, TextField } from "@/core/ui";
import { useServices, WithoutTextsNotice } from "@/engine";
import { useCopyFace } from "./copyFace";
import { HandwritingCanvas } from "./HandwritingCanvas";
import { useRecognition } from "./useRecognition";

const TEXTS = {
  mandarin: {
    modes: "输入方式",
    keyboard: "键盘输入",
    handwriting: "手写输入",
    placeholder: "在此输入文字...",
    clear: "清除",
    recognized: "已识别文字：",
    deleteLast: "删除最后一个字",
    unreadable: "暂时认不出来，请再试，或改用键盘。",
  },
  cantonese: {
    modes: "輸入方式",
    keyboard: "鍵盤輸入",
    handwriting: "手寫輸入",
    placeholder: "在此輸入文字...",
    clear: "清除",
    recognized: "已識別文字：",
    deleteLast: "刪除最後一個字",
    unreadable: "暫時認唔到，請再試，或者改用鍵盤。",
  },
};

export type WritingMode = "keyboard" | "handwriting";

type WrittenAnswerProps = {
  text: string;
  onChange: (text: string) => void;
  mode: WritingMode;
  onModeChange: (mode: WritingMode) => void;
  isCantonese: boolean;
  /** The answer has been judged: whatever happens here is no step of the exercise any more. */
  isOver: boolean;
  /** There is ink on the pad that isn't part of the text yet. */
  onUnreadInk: (hasUnreadInk: boolean) => void;
  /** What is said where there is nobody to read. */
  withoutTexts?: "handwriting" | "writing";
};

/** An answer that is typed, or written by hand and recognised. Each exercise needs a new one, with an empty pad. */
export function WrittenAnswer(props: WrittenAnswerProps) {
  const { text, onChange, mode, isCantonese, isOver, onUnreadInk } = props;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const fontFamily = useCopyFace(isCantonese);
  const hasReader = useServices().texts;
  const isTyped = mode === "keyboard" || !hasReader;
  // A sentence doesn't fit on one pad: the text of each follows those of the ones before.
  const recognition = useRecognition(text, onChange);
  const { hasUnreadInk } = recognition;
  useEffect(() => onUnreadInk(hasUnreadInk), [onUnreadInk, hasUnreadInk]);
  const outcome = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever came of the pad must not stay behind the dock
  useEffect(() => {
    outcome.current?.scrollIntoView({ block: "nearest" });
  }, [text, recognition.hasFailed]);

  return (
    <div className="flex flex-1 flex-col items-start gap-3 low:gap-2">
      {hasReader ? (
        <Choice
          label={texts.modes}
          // Whoever types has chosen, and what is to be written needs the room.
          className={classes("enlarged:text-note", isTyped && "typing:hidden")}
          options={[
            { value: "keyboard", label: texts.keyboard },
            { value: "handwriting", label: texts.handwriting },
          ]}
          value={mode}
          onChange={props.onModeChange}
        />
      ) : (
        <WithoutTextsNotice
          what={props.withoutTexts ?? "handwriting"}
          isCantonese={isCantonese}
          className="typing:hidden"
        />
      )}
      {isTyped ? (
        <>
          <TextField
            label={<span className="sr-only">{texts.placeholder}</span>}
            placeholder={texts.placeholder}
            rows={3}
            value={text}
            onChange={(event) => {
              // Whoever types doesn't wait for the pad's text any more.
              recognition.drop();
              onChange(event.target.value);
            }}
            // As high as there is room for: its own three lines would reach behind the button.
            className="min-h-30 w-full flex-1 grid-rows-[auto_1fr] low:min-h-24 typing:min-h-16 [&_textarea]:text-prompt low:[&_textarea]:h-0 low:[&_textarea]:min-h-full"
            style={{ fontFamily }}
          />
          {text !== "" && !isOver && (
            <Button look="quiet" size="compact" icon={Eraser} onClick={() => onChange("")}>
              {texts.clear}
            </Button>
          )}
        </>
      ) : (
        <HandwritingCanvas
          isCantonese={isCantonese}
          isRecognizing={recognition.isRecognizing}
          isNextStep={!isOver && (text === "" || hasUnreadInk)}
          onRequestRecognize={recognition.request}
          onInkChange={recognition.changeInk}
          isRead={!hasUnreadInk}
          onClear={isOver ? recognition.drop : recognition.clear}
        >
          {text !== "" && (
            <div ref={outcome} className="min-w-0 scroll-mb-28 leading-tight">
              <span className="text-muted">{texts.recognized}</span>
              <div className="flex items-center">
                <strong className="text-lead leading-tight wrap-anywhere">{text}</strong>
                {!isOver && (
                  <IconButton
                    icon={Delete}
                    label={texts.deleteLast}
                    onClick={() => onChange([...text].slice(0, -1).join(""))}
                    className="-my-3"
                  />
                )}
              </div>
            </div>
          )}
          {recognition.hasFailed && (
            <div ref={outcome} className="w-full scroll-mb-28">
              <Notice meaning="almost" title={texts.unreadable} />
            </div>
          )}
        </HandwritingCanvas>
      )}
    </div>
  );
}
