/*
 * Shows one tongue twister with a button that plays a model voice, and below it a dock that
 * records the learner's reading. Both halves share a single voice object: the sound button plays
 * with it, and the dock reports to it when recording starts or stops. The answer props pass
 * through to the dock, which does the rest of the work.
 */
import { classes } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { SpokenAnswerDock } from "@/modules/shared";
import { ModelSound, useModelVoice } from "../ModelSound";

const TEXTS = {
  mandarin: { model: "听标准音", labels: { record: "点击录音", stop: "正在录音... 点击停止" } },
  cantonese: { model: "聽標準音", labels: { record: "點擊錄音", stop: "正在錄音... 點擊停止" } },
};

/** The longer the text, the smaller it is written: the whole of it should be seen. */
const sizeOf = ({ length }: string) =>
  length <= 24
    ? "text-word leading-normal low:text-prompt"
    : length <= 40
      ? "text-prompt leading-normal low:text-lead"
      : "text-lead leading-normal low:leading-snug";

/** One tongue twister to hear and read aloud. */
export function TongueTwisterAnswerView(answer: GEFAwaitingInputProps) {
  const { item, lang, isCantonese } = answer;
  const texts = TEXTS[lang];
  const text = item.stimulus.content;
  const voice = useModelVoice(isCantonese);
  // The match cuts the text after each ， or 。 and leaves the mark on its part, so a text of two
  // clauses gives two spans. As inline blocks they break between clauses before they break inside
  // one. The `$` keeps a tail without a mark, and an empty text matches null, which leaves the
  // heading empty.
  return (
    <>
      <div className="beside-dock m-auto grid w-full max-w-3xl gap-3 px-4 py-2 md:px-6">
        <div
          data-asked="text"
          className="answer-glow grid min-h-56 grid-rows-[auto_1fr] items-center gap-3 rounded-card bg-white p-4 shadow-card md:p-7 low:min-h-40 low:gap-1 low:p-3 enlarged:block"
        >
          <ModelSound restarts voice={voice} text={text} label={texts.model} />
          {/* Both languages read the Mandarin text. */}
          <h2 lang="zh-CN" className={classes("text-center font-bold", sizeOf(text))}>
            {text.match(/.+?(?:[，。]|$)/g)?.map((part, place) => (
              <span key={place} className="inline-block low:inline">
                {part}
              </span>
            ))}
          </h2>
        </div>
      </div>
      <SpokenAnswerDock
        answer={answer}
        logTag="[TongueTwister]"
        checksQuality={false}
        labels={texts.labels}
        onRecordingChange={voice.setRecording}
      />
    </>
  );
}
