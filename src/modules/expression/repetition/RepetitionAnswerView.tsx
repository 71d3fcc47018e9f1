/*
 * Shows one text to repeat, with its category and romanization where the bank knows the item,
 * above the dock that takes the spoken answer. The first automatic speech and the listen button
 * share one prompt voice, which also learns from the dock when a recording is running.
 */
import { Badge, Phrases } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { SpokenAnswerDock, useAutoSpeech, usePromptVoice } from "@/modules/shared";
import { getBankEntry, getRomanization } from "./items";
import type { RepetitionLevel } from "./levels";

type RepetitionAnswerViewProps = GEFAwaitingInputProps & { repCfg: RepetitionLevel };

/** One text to hear, read and say again. */
export function RepetitionAnswerView({ repCfg, ...answer }: RepetitionAnswerViewProps) {
  const { item, isCantonese } = answer;
  const text = item.stimulus.content;
  // May be missing: the badge and the romanization are then left out, while the text can still be
  // heard, read and answered.
  const entry = getBankEntry(item.id);
  const { say: speakRepetitionModel, speaking, setRecording } = usePromptVoice(isCantonese);
  // The hook runs at every level, as hooks may not be conditional; repCfg decides whether it gets
  // the text.
  useAutoSpeech(speakRepetitionModel, repCfg.autoPlayWord ? text : "");
  const listen = isCantonese ? "聽示範" : "听示范";

  // The category is marked as zh-CN even on a Cantonese page, so that browsers and screen readers
  // treat it as Mandarin.
  return (
    <>
      <div className="beside-dock m-auto w-full max-w-3xl px-4 py-2 md:px-6">
        <div className="answer-glow flex min-h-64 flex-col rounded-card bg-white p-4 shadow-card md:min-h-80 md:p-7 low:p-3 sideways:min-h-48">
          <div className="flex items-center justify-between">
            <SpeakButton
              text={text}
              onClick={() => speakRepetitionModel(text)}
              isSpeaking={speaking}
              label={listen}
              caption={listen}
            />
            {entry && (
              <Badge paper="orange">
                <span lang="zh-CN">{entry.category}</span>
              </Badge>
            )}
          </div>
          <div className="m-auto grid gap-3 pt-3 text-center md:gap-4 low:gap-1">
            <h2 data-asked className="phrases text-word font-bold enlarged:text-prompt">
              <Phrases text={text} />
            </h2>
            {entry && (
              <p className="text-balance text-muted leading-snug md:text-lead">
                {getRomanization(entry, isCantonese ? "cantonese" : "mandarin")}
              </p>
            )}
          </div>
        </div>
      </div>
      <SpokenAnswerDock answer={answer} logTag="[RepetitionTraining]" onRecordingChange={setRecording} />
    </>
  );
}
