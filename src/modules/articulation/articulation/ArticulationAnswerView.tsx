/*
 * Shows one item with a button that plays its model, a guide to the mouth that can be read aloud,
 * and the dock that takes the spoken answer. Model and guide each have a voice of their own. The
 * dock reports when a recording begins and ends, and both voices are told, so that playback and
 * recording stay apart.
 */
import { classes } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { SpokenAnswerDock, useAutoSpeech } from "@/modules/shared";
import { MODEL_RATE, ModelSound, useModelVoice } from "../ModelSound";

const TEXTS = {
  mandarin: { guide: "发音要领", model: "听标准音" },
  cantonese: { guide: "發音要領", model: "聽標準音" },
};

/** The longer the text, the smaller it is written: it should stay on one line of a phone. */
const sizeOf = ({ length }: string) =>
  length <= 2
    ? "text-[5rem] leading-tight low:text-[3.5rem] sideways:text-word"
    : length <= 4
      ? "text-[3.75rem] leading-tight low:text-word enlarged:text-prompt"
      : "text-word enlarged:text-prompt";

/** A sound, word or expression to hear and say again, with what the mouth does for it. */
export function ArticulationAnswerView(answer: GEFAwaitingInputProps) {
  const { item, isCantonese } = answer;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const text = item.stimulus.content;
  // What is shown and what is said can differ: the Cantonese final aa is shown in letters, while
  // the model says 鴉. Playing `text` instead would give the voice bare letters.
  const model = item.target.text;
  // May be missing; then the whole guide panel is left out.
  const guide = item.hints.feature;
  const voice = useModelVoice(isCantonese);
  // A second voice, so that the button of the guide follows the guide and the button of the model
  // follows the model.
  const guideVoice = useModelVoice(isCantonese);
  // Says the model without a press, at the same rate as the button. The view is keyed by item id,
  // so it is mounted anew for each item.
  useAutoSpeech(voice.say, model, MODEL_RATE);

  return (
    <>
      <div className="beside-dock m-auto w-full max-w-3xl px-4 py-2 md:px-6">
        <div className="answer-glow grid items-center gap-3 low:grid-cols-[auto_1fr] rounded-card bg-white p-4 shadow-card md:gap-4 md:p-7 low:gap-1 low:p-3">
          <ModelSound givesWay voice={voice} text={model} label={texts.model} />
          <div data-asked className="text-center">
            {/* A final is written in its own letters. */}
            {item.instruction !== text && (
              <p className="font-bold text-help text-lead enlarged:text-base">{item.instruction}</p>
            )}
            <h2 className={classes("font-bold", sizeOf(text))}>{text}</h2>
          </div>
          {guide && (
            <div className="flex items-center gap-3 rounded-control bg-paper p-3 low:col-span-full low:py-1">
              <SpeakButton
                text={guide}
                label={texts.guide}
                isSpeaking={guideVoice.speaking}
                onClick={() => guideVoice.say(guide)}
              />
              <div className="min-w-0 flex-1">
                <h3 className="text-note text-muted">{texts.guide}</h3>
                <p className="leading-snug">{guide}</p>
              </div>
            </div>
          )}
        </div>
      </div>
      <SpokenAnswerDock
        answer={answer}
        logTag="[ArticulationTraining]"
        onRecordingChange={(recording) => {
          // Each voice keeps its own `isRecording`, so telling one of them would leave the other
          // unaware that the learner is speaking.
          voice.setRecording(recording);
          guideVoice.setRecording(recording);
        }}
      />
    </>
  );
}
