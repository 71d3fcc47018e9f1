import { Check, HeartHandshake, Lightbulb } from "lucide-react";
import { useState } from "react";
import { readPracticeClock, useLanguage } from "@/core";
import { AnswerDock, Button, Card, Notice, ShareButton, TextField, useUnsaved } from "@/core/ui";
import { TrainingHeader, useServices, WithoutTextsNotice } from "@/engine";
import { speaksOfDespair } from "@/language";
import { analyzeLyricsEmotion, getCareNotice, isStandingLyrics, suggestLyrics } from "@/speech";

const UNFINISHED = {
  mandarin: "您写的诗词还没有完成。\n现在离开，写好的句子会丢失。确定要离开吗？",
  cantonese: "你寫嘅詩詞仲未完成。\n而家離開，寫好嘅句子會冇咗。確定要離開？",
};

/** What was asked for comes below the button for it, and mustn't stay behind the way on. */
const bringIntoView = (answer: HTMLElement | null) => answer?.scrollIntoView({ block: "nearest" });

type CreationPanelProps = {
  isSaved: boolean;
  /** `cry`: the whole text where it is a cry for help, which has no score. */
  onFinish: (word: string, startedAt: number, cry?: string) => void;
  /** Without a record. */
  onLeave: () => void;
};

/** A place for a few lines of one's own, with ideas and a kind answer from the AI for those who ask. */
export function CreationPanel({ isSaved, onFinish, onLeave }: CreationPanelProps) {
  const { strings, isCantonese } = useLanguage();
  const [startedAt] = useState(readPracticeClock);
  const [lyrics, setLyrics] = useState("");
  const [suggestion, setSuggestion] = useState("");
  const [feedback, setFeedback] = useState("");
  const [isBusy, setBusy] = useState(false);
  /** The text is a cry for help, and has been answered. */
  const [isAnswered, setAnswered] = useState(false);
  const isWritten = lyrics.trim() !== "";
  const hasReader = useServices().texts;
  useUnsaved(isWritten && !isSaved, UNFINISHED[isCantonese ? "cantonese" : "mandarin"]);

  /** A cry for help gets neither ideas for a rhyme nor points: it is answered, and the text stays where it is. */
  const unlessCare = (goOn: () => void) => {
    const isCry = speaksOfDespair(lyrics);
    setAnswered(isCry);
    if (!isCry) goOn();
  };
  /** Whoever has read the answer, and wants to go, may go. */
  const finish = () => {
    const isCry = speaksOfDespair(lyrics);
    // Nothing made is nothing stored.
    if (!isWritten) onLeave();
    else if (isCry && !isAnswered) setAnswered(true);
    else onFinish([...lyrics].slice(0, 20).join(""), startedAt, isCry ? lyrics : undefined);
  };
  const ask = async (answer: Promise<string>, show: (text: string) => void) => {
    setBusy(true);
    show(await answer);
    setBusy(false);
  };
  const shared = [["【我的诗词】", lyrics || "（空）"]];
  if (hasReader) {
    shared.push(
      ["【AI 建议】", (!isStandingLyrics(suggestion) && suggestion) || "（暂无）"],
      ["【情感评价】", feedback || "（暂无）"],
    );
  }
  const results = [
    [strings.inspirationSuggestion, suggestion],
    [strings.emotionFeedback, feedback],
  ].filter(([, text]) => text);
  return (
    <>
      <TrainingHeader title={hasReader ? strings.creationTitle : strings.emotionPoetry} onBack={onLeave} />
      <div className="mx-auto grid w-full max-w-3xl gap-4 px-4 py-5">
        {hasReader && <p className="text-muted">{strings.creationDesc}</p>}
        {!hasReader && <WithoutTextsNotice what="poems" isCantonese={isCantonese} />}
        <TextField
          label={isCantonese ? "我嘅詩詞" : "我的诗词"}
          rows={5}
          placeholder={strings.writePlaceholder}
          value={lyrics}
          onChange={(event) => setLyrics(event.target.value)}
        />
        <div className="flex flex-wrap gap-3">
          {hasReader && (
            <>
              <Button
                look="quiet"
                size="compact"
                icon={Lightbulb}
                busy={isBusy}
                className="flex-auto"
                onClick={() => unlessCare(() => ask(suggestLyrics(lyrics), setSuggestion))}
              >
                {strings.getInspiration}
              </Button>
              <Button
                look="quiet"
                size="compact"
                icon={HeartHandshake}
                busy={isBusy}
                disabled={!lyrics}
                className="flex-auto"
                onClick={() => unlessCare(() => ask(analyzeLyricsEmotion(lyrics), setFeedback))}
              >
                {strings.emotionAnalysis}
              </Button>
            </>
          )}
          <ShareButton
            label={strings.shareWork}
            iconSize={25}
            title="我的诗创作品"
            text={shared.map((part) => part.join("\n")).join("\n\n")}
          />
        </div>
        <div aria-live="polite" className="grid gap-4">
          {!isAnswered &&
            results.map(([title, text]) => (
              <Card key={`${title} ${text}`} ref={bringIntoView} className="scroll-mb-28">
                <h2 className="text-lead">{title}</h2>
                <p className="mt-1 whitespace-pre-line">{text}</p>
              </Card>
            ))}
        </div>
      </div>
      <AnswerDock>
        {isAnswered && (
          <Notice meaning="info" className="max-w-md">
            {getCareNotice(isCantonese)}
          </Notice>
        )}
        <Button wide icon={Check} className="max-w-md" onClick={finish}>
          <span lang="zh-CN">完成创作</span>
        </Button>
      </AnswerDock>
    </>
  );
}
