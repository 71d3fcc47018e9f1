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

type ToneAnswerViewProps = { answer: GEFAwaitingInputProps; entry: ToneItem };

/** One character, the way of its tone, and its sound to say again. */
export function ToneAnswerView({ answer, entry }: ToneAnswerViewProps) {
  const { lang, isCantonese } = answer;
  const { char, pinyin, tone } = entry;
  const texts = TEXTS[lang];
  const voice = useModelVoice(isCantonese);
  return (
    <>
      <div className="beside-dock m-auto grid w-full max-w-3xl gap-3 px-4 py-2 md:px-6">
        <div className="answer-glow @container rounded-card bg-white p-4 shadow-card md:p-7 sideways:p-3">
          <div className="grid @xl:grid-cols-2 items-center gap-3 @xl:gap-7 sideways:gap-2">
            <div className="text-center">
              <div className="flex flex-wrap items-center justify-center gap-x-6">
                {/* With very large letters no wider than the card: the longest readings have six. */}
                <h2 className="font-bold text-[min(6.5rem,60cqi)] leading-none sideways:text-[4rem]">
                  {char}
                </h2>
                <p className="font-bold text-[min(3.5rem,26cqi)] text-help leading-tight sideways:text-word">
                  {pinyin}
                </p>
              </div>
              <p className="mt-2 font-bold text-lead sideways:mt-1 sideways:text-base">
                {TONE_NAMES[lang][tone]}
              </p>
            </div>
            <ToneContour tone={tone} language={lang} className="h-45 sideways:h-29" />
          </div>
        </div>
        <ModelSound restarts voice={voice} text={char} label={texts.model} />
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
