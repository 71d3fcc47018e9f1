/*
 * Shows a described situation, with its picture where there is one, and takes the learner's own
 * reply by voice. The situation is chosen for the language once and then serves as the task, as
 * the text the speaker reads and as the fallback of the picture. The dock passes its recording
 * state up to the view, which hands it down to the speaker. ModelAnswer stands apart from this
 * flow, for a caller that wants to show the target as one possible reply.
 */
import { useState } from "react";
import { getLocaleForTrainingLanguage } from "@/core";
import { type GEFAwaitingInputProps, useServices } from "@/engine";
import { QuietSpeaker, SpokenAnswerDock, TaskCard } from "@/modules/shared";
import { withoutSpaces } from "./banks/rows";
import { inLanguage } from "./levels";
import { LabelledBox, SentencePanel } from "./SentenceParts";
import { StructureImageFrame } from "./StructureImageFrame";
import type { StructureItemMeta } from "./sessionItems";
import { SENTENCE_TEXTS } from "./texts";

type FreeExpressionViewProps = {
  answer: GEFAwaitingInputProps;
  meta: Extract<StructureItemMeta, { form: "intent_realization" }>;
};

/** One way to put it, to read while one's own is being judged. */
export const ModelAnswer = ({ item, lang }: Pick<GEFAwaitingInputProps, "item" | "lang">) => (
  <LabelledBox label={SENTENCE_TEXTS[lang].modelAnswer}>
    <p className="text-lead font-bold">{withoutSpaces(item.target.text)}</p>
  </LabelledBox>
);

/** A situation, and the learner says what they would say there. */
export function FreeExpressionView({ answer, meta }: FreeExpressionViewProps) {
  const { lang } = answer;
  const { image, context, contextHant } = meta.structureItem;
  const texts = SENTENCE_TEXTS[lang];
  // An item may have no situation; the empty string keeps the speaker, the card and the picture's
  // fallback supplied with a string.
  const situation = inLanguage(lang, context, contextHant) ?? "";
  const [isRecording, setRecording] = useState(false);
  // Changes just the line of help under the task. The learner can record either way.
  const canJudge = useServices().texts;
  return (
    <>
      <SentencePanel>
        <TaskCard
          speaker={
            <QuietSpeaker
              isRecording={isRecording}
              text={situation}
              lang={getLocaleForTrainingLanguage(lang)}
              rate={0.8}
              label={texts.situation}
              size={28}
            />
          }
          picture={image && <StructureImageFrame src={image} alt="Scene" fallbackText={situation} />}
          instruction={texts.situation}
          task={situation}
        >
          <p className="col-span-full text-lead font-bold text-help">
            {canJudge ? texts.ownWords : texts.ownWordsUnjudged}
          </p>
        </TaskCard>
      </SentencePanel>
      <SpokenAnswerDock answer={answer} logTag="[SentenceTraining]" onRecordingChange={setRecording} />
    </>
  );
}
