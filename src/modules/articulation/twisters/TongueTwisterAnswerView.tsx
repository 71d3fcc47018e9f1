import type { GEFAwaitingInputProps } from "@/engine";
import { SpokenAnswerDock } from "@/modules/shared";
import { ModelSound, useModelVoice } from "../ModelSound";

const TEXTS = {
  mandarin: { model: "听标准音", labels: { record: "点击录音", stop: "正在录音... 点击停止" } },
  cantonese: { model: "聽標準音", labels: { record: "點擊錄音", stop: "正在錄音... 點擊停止" } },
};

/** One tongue twister to hear and read aloud. */
export function TongueTwisterAnswerView(answer: GEFAwaitingInputProps) {
  const { item, lang, isCantonese } = answer;
  const texts = TEXTS[lang];
  const text = item.stimulus.content;
  const voice = useModelVoice(isCantonese);
  return (
    <>
      <div className="beside-dock m-auto grid w-full max-w-3xl gap-3 px-4 py-2 md:px-6">
        <div className="answer-glow grid min-h-56 place-items-center rounded-card bg-white p-4 shadow-card md:p-7 sideways:min-h-40 sideways:p-4">
          {/* Both languages read the Mandarin text. */}
          <h2
            lang="zh-CN"
            className="font-bold text-word leading-normal enlarged:text-prompt sideways:text-prompt"
          >
            {text.match(/.+?(?:[，。]|$)/g)?.map((part, place) => (
              <span key={place} className="inline-block">
                {part}
              </span>
            ))}
          </h2>
        </div>
        <ModelSound restarts voice={voice} text={text} label={texts.model} />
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
