/*
 * Picks the exercise for a sentence by the form in its metadata and passes the answer on
 * unchanged. Each case narrows meta to the type that its view accepts.
 */
import type { GEFAwaitingInputProps } from "@/engine";
import { FrameCompletionView } from "./FrameCompletionView";
import { FreeExpressionView } from "./FreeExpressionView";
import type { StructureItemMeta } from "./sessionItems";
import { WordBankView } from "./WordBankView";
import { WordOrderView } from "./WordOrderView";

type SentenceAnswerViewProps = {
  answer: GEFAwaitingInputProps;
  meta: StructureItemMeta;
  inCloudRoom: boolean;
};

/** The view of one sentence, by its form. */
export function SentenceAnswerView({ answer, meta, inCloudRoom }: SentenceAnswerViewProps) {
  switch (meta.form) {
    case "frame_completion":
      return <FrameCompletionView answer={answer} meta={meta} inCloudRoom={inCloudRoom} />;
    case "element_organization":
      return <WordOrderView answer={answer} meta={meta} inCloudRoom={inCloudRoom} />;
    case "intent_realization":
      // One form has two exercises. Level 5 asks for a free spoken reply and has no words to lay
      // out, so it takes no room flag.
      return meta.structureItem.level === 5 ? (
        <FreeExpressionView answer={answer} meta={meta} />
      ) : (
        <WordBankView answer={answer} meta={meta} inCloudRoom={inCloudRoom} />
      );
  }
}
