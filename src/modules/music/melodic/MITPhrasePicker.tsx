/*
 * Shows the phrases of the current level as cards, in the wording of the learner's language, and
 * hands the chosen one to its caller. It keeps no state: another level or language simply gives
 * another list.
 */
import { Badge, PaperCard } from "@/core/ui";
import { UnheardSpeechNotice, useServices } from "@/engine";
import { MIT_PHRASES, type MITPhrase } from "./phrases.bank";

/**
 * Indexed by the category of a phrase, so a category added to the bank needs its label here too.
 */
const CATEGORIES = { needs: "需求", social: "日常社交", daily: "生活" };

type MITPhrasePickerProps = {
  onSelectPhrase: (phrase: MITPhrase) => void;
  currentLevel: MITPhrase["level"];
  isCantonese?: boolean;
};

/** The phrases of one level. */
export function MITPhrasePicker({ onSelectPhrase, currentLevel, isCantonese = false }: MITPhrasePickerProps) {
  const [syllables, steps] = isCantonese ? ["個音節", "五步法訓練"] : ["个音节", "五步法训练"];
  // Anything but "ready" puts a notice across all columns above the cards. The phrases can still
  // be chosen then.
  const { speech } = useServices();
  return (
    <ul className="mx-auto grid w-full max-w-6xl gap-3 px-4 py-4 md:grid-cols-2 md:px-6 lg:grid-cols-3">
      {speech !== "ready" && (
        <li className="col-span-full">
          <UnheardSpeechNotice speech={speech} isCantonese={isCantonese} />
        </li>
      )}
      {MIT_PHRASES.filter(({ level }) => level === currentLevel).map((phrase) => (
        <li key={phrase.id} className="grid">
          <PaperCard
            paper="indigo"
            onClick={() => onSelectPhrase(phrase)}
            className="flex flex-col items-start gap-1.5 rounded-tile p-4"
          >
            <Badge plain>{CATEGORIES[phrase.category]}</Badge>
            <span className="text-prompt font-bold">{isCantonese ? phrase.textHK : phrase.text}</span>
            <span className="phrases mt-auto text-note">
              {phrase.syllables} {syllables}&nbsp;· {steps}
            </span>
          </PaperCard>
        </li>
      ))}
    </ul>
  );
}
