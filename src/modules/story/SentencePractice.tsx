/*
 * Lets the learner hear one open sentence, record it, play the take back, discard it or send it
 * off for a score. The clip belongs to this component, while the state of the judging arrives with
 * the sentence; the clip leaves through onScore, and its result comes back as new sentence props.
 * Listening ends a running playback, and playing or recording ends the model voice, so the two
 * don't sound together. Notices below the buttons follow from the judging state and from the local
 * flags for silence and microphone failure.
 */
import { Mic, Play, Square, Star, Trash2, Volume2 } from "lucide-react";
import { useEffect, useState } from "react";
import type { TrainingLanguage } from "@/core";
import { Button, classes, Notice, useFocusOnward } from "@/core/ui";
import { NoSoundBanner, useOwnSpeech, useServices } from "@/engine";
import { MicrophoneFailure, RecordingWaveIndicator, useRecording } from "@/modules/shared";
import { getCareNotice, playBlobAudio, stopBlobAudio, watchSpeech } from "@/speech";
import type { StorySentence } from "./sentences";
import { STORY_TEXTS } from "./texts";
import { useShown } from "./useShown";

const MODEL_RATE = 0.8;

type SentencePracticeProps = {
  sentence: StorySentence;
  language: TrainingLanguage;
  /** The next step is elsewhere: every sentence has its score. */
  isStoryDone: boolean;
  /**
   * May be called again with the same clip, for instance after a failed judging. It returns
   * nothing: the answer shows in sentence.judging and the score.
   */
  onScore: (recording: Blob) => void;
};

/** Hear a sentence, read it, have it scored. Whatever is going on here ends when the sentence closes. */
export function SentencePractice({ sentence, language, isStoryDone, onScore }: SentencePracticeProps) {
  const isCantonese = language === "cantonese";
  const texts = STORY_TEXTS[language];
  const { speaking, start, stop } = useOwnSpeech();
  const [isSilent, setSilent] = useState(false);
  // The arrow hands the return value of watchSpeech to React as the effect's cleanup. A later
  // report that speech is heard takes the banner away again.
  useEffect(() => watchSpeech(({ isHeard }) => setSilent(!isHeard)), []);
  // Holds whatever error onFailure passes on. Null alone means there is none, and the notice below
  // checks for exactly that.
  const [failure, setFailure] = useState<unknown>(null);
  const [recording, { phase, clip }] = useRecording({ onFailure: setFailure });
  // A finished or discarded clip swaps the buttons, so the one that was just pressed may be gone;
  // the focus is therefore tied to the clip.
  const controls = useFocusOnward(clip);
  // Judging is a step as well, since its notices appear below the buttons and could lie outside
  // the visible part.
  const practice = useShown<HTMLDivElement>(clip, sentence.judging);
  const isRecording = phase === "recording";
  const isJudging = sentence.judging === "running";
  // Unless this is "ready" the score button isn't rendered, while listening, recording and playing
  // back are still offered.
  const { speech } = useServices();
  const [judged, setJudged] = useState<Blob | null>(null);
  // Decides only the look of the score button, not whether it works. A fresh clip differs from the
  // judged one and makes it primary; pressing it makes both equal and the button quiet; a failed
  // judging makes it primary again for the same clip. Once the story is done it stays quiet.
  const wantsScore = !isStoryDone && (clip !== judged || sentence.judging === "failed");

  const listen = () => {
    stopBlobAudio();
    start(sentence.text, isCantonese ? "zh-HK" : "zh-CN", MODEL_RATE);
  };
  const record = () => {
    // One button starts and stops, so a press during a recording must end here and not go on to
    // start another.
    if (isRecording) return recording.stop();
    // The model would be heard in the recording.
    stop();
    void recording.start();
  };
  const play = (own: Blob) => {
    stop();
    playBlobAudio(own);
  };

  return (
    <div ref={practice} className="grid scroll-mb-28 gap-3">
      <div ref={controls} className="flex flex-wrap gap-2.5 *:flex-auto">
        <Button
          look="quiet"
          size="compact"
          icon={Volume2}
          busy={speaking}
          disabled={phase !== "idle"}
          onClick={listen}
          className="min-h-action"
        >
          {texts.listen}
        </Button>
        {clip ? (
          <>
            <Button
              look="quiet"
              size="compact"
              icon={Play}
              onClick={() => play(clip)}
              className="min-h-action"
            >
              {texts.play}
            </Button>
            <Button
              look="quiet"
              size="compact"
              icon={Trash2}
              disabled={isJudging}
              onClick={recording.discard}
              className="min-h-action"
            >
              {texts.remove}
            </Button>
            {speech === "ready" && (
              <Button
                data-next
                look={wantsScore ? "primary" : "quiet"}
                icon={Star}
                busy={isJudging}
                onClick={() => {
                  // Remembered when sent, not when answered, so the button stops asking for a
                  // press at once.
                  setJudged(clip);
                  onScore(clip);
                }}
              >
                {texts.score}
              </Button>
            )}
          </>
        ) : (
          <Button
            data-next
            look={isRecording ? "danger" : isStoryDone ? "quiet" : "primary"}
            icon={isRecording ? Square : Mic}
            aria-label={isRecording ? texts.stop : undefined}
            onClick={record}
            className={classes("px-4!", isRecording && "halo-recording")}
          >
            {isRecording ? <RecordingWaveIndicator className="[&>span]:bg-white" /> : texts.record}
          </Button>
        )}
      </div>
      {sentence.judging === "failed" && <Notice meaning="info">{texts.unjudged}</Notice>}
      {sentence.judging === "care" && <Notice meaning="info">{getCareNotice(isCantonese)}</Notice>}
      {isSilent && <NoSoundBanner isCantonese={isCantonese} onClose={() => setSilent(false)} />}
      {failure !== null && (
        <MicrophoneFailure
          title={texts.noMicrophone}
          error={failure}
          isCantonese={isCantonese}
          onClose={() => setFailure(null)}
        />
      )}
    </div>
  );
}
