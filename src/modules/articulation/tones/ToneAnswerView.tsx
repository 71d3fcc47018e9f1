/*
 * Shows a character with its reading, the name of its tone and its contour, next to a button for
 * the model sound and above the dock that records the learner. Button and dock share one voice:
 * the button receives it as a prop, and the dock reports to it through `setRecording` whenever
 * recording changes.
 */
import type { ToneItem } from "@/content";
import type { GEFAwaitingInputProps } from "@/engine";
import { SpokenAnswerDock } from "@/modules/shared";
import { ModelSound, useModelVoice } from "../ModelSound";
import { TONE_NAMES } from "./display";
import { ToneContour } from "./ToneContour";

const TEXTS = {
  mandarin: {
    model: "播放标准发音",
    labels: { record: "点击麦克风跟读", stop: "正在录音... 点击停止" },
  },
  cantonese: {
    model: "播放標準發音",
    labels: { record: "點擊麥克風跟讀", stop: "正在錄音... 點擊停止" },
  },
};

/**
 * The dock works with `answer` while the card shows `entry`. Both must belong to the same item, as
 * nothing here compares them.
 */
type ToneAnswerViewProps = { answer: GEFAwaitingInputProps; entry: ToneItem };

/** One character, the way of its tone, and its sound to say again. */
export function ToneAnswerView({ answer, entry }: ToneAnswerViewProps) {
  const { lang, isCantonese } = answer;
  // In Cantonese `pinyin` holds Jyutping with its tone digit, such as fu6 for 父. `tone` is the key
  // into the tables of names, hints and contours, so it must be a number they know for this
  // language.
  const { char, pinyin, tone } = entry;
  const texts = TEXTS[lang];
  // Called once up here, because the voice that plays the model has to be the one that hears of
  // the recording.
  const voice = useModelVoice(isCantonese);
  return (
    <>
      <div className="beside-dock m-auto grid w-full max-w-3xl gap-3 px-4 py-2 md:px-6">
        <div className="answer-glow @container rounded-card bg-white p-4 shadow-card md:p-7 low:p-3">
          <div className="grid items-center gap-3 @xl:grid-cols-2 @xl:gap-x-7 low:grid-cols-[auto_1fr] sideways:grid-cols-[auto_1fr_1fr]">
            <ModelSound givesWay restarts voice={voice} text={char} label={texts.model} />
            <div className="text-center">
              <div data-asked className="flex flex-wrap items-center justify-center gap-x-6 enlarged:gap-x-3">
                {/* With very large letters no wider than the card: the longest readings have six. */}
                <h2 className="font-bold text-[min(6.5rem,60cqi)] leading-tight low:text-[4rem] enlarged:text-[3rem]">
                  {char}
                </h2>
                <p className="font-bold text-[min(3.5rem,26cqi)] text-help leading-tight low:text-word enlarged:text-prompt">
                  {pinyin}
                </p>
              </div>
              <p className="phrases font-bold text-lead low:text-base enlarged:leading-tight">
                {TONE_NAMES[lang][tone]}
              </p>
            </div>
            <ToneContour
              tone={tone}
              language={lang}
              className="h-45 low:col-span-full low:h-29 enlarged:h-24 sideways:col-span-1"
            />
          </div>
        </div>
      </div>
      <SpokenAnswerDock
        answer={answer}
        logTag="[ToneTraining]"
        checksQuality={false}
        labels={texts.labels}
        onRecordingChange={voice.setRecording}
      />
    </>
  );
}
