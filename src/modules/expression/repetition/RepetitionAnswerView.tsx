import { Badge } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { SpokenAnswerDock, useAutoSpeech, usePromptVoice } from "@/modules/shared";
import { getBankEntry, getRomanization } from "./items";
import type { RepetitionLevel } from "./levels";

type RepetitionAnswerViewProps = GEFAwaitingInputProps & { repCfg: RepetitionLevel };

/** One text to hear, read and say again. */
export function RepetitionAnswerView({ repCfg, ...answer }: RepetitionAnswerViewProps) {
  const { item, isCantonese } = answer;
  const text = item.stimulus.content;
  const entry = getBankEntry(item.id);
  const { say: speakRepetitionModel, speaking, setRecording } = usePromptVoice(isCantonese);
  useAutoSpeech(speakRepetitionModel, repCfg.autoPlayWord ? text : "");
  const listen = isCantonese ? "聽示範" : "听示范";

  return (
    <>
      <div className="m-auto w-full max-w-3xl px-3 py-2 md:px-6">
        <div className="answer-glow grid justify-items-center gap-4 rounded-card bg-white px-5 py-8 text-center shadow-card md:gap-5 md:py-12">
          {entry && (
            <Badge paper="orange">
              <span lang="zh-CN">{entry.category}</span>
            </Badge>
          )}
          <h2 className="text-balance text-word font-bold">{text}</h2>
          {entry && (
            <p className="text-balance text-lead text-muted">
              {getRomanization(entry, isCantonese ? "cantonese" : "mandarin")}
            </p>
          )}
          <SpeakButton
            text={text}
            onClick={() => speakRepetitionModel(text)}
            isSpeaking={speaking}
            size={28}
            label={listen}
            caption={listen}
            className="mt-2 text-lead"
          />
        </div>
      </div>
      <SpokenAnswerDock answer={answer} logTag="[RepetitionTraining]" onRecordingChange={setRecording} />
    </>
  );
}
