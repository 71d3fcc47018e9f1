/*
 * Shows the menu of the reading trainings. The cards are built from the current strings and
 * training language at every render and go to `TrainingMenu` together with the table of pages. A
 * card names its view and look but carries no title.
 */
import { FileText, Images, Link2, ScanText, ScrollText, Signpost } from "lucide-react";
import {
  getLocaleForTrainingLanguage,
  type TrainingLanguage,
  type UiStrings,
  useLanguage,
  type ViewState,
} from "@/core";
import { AREAS } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "@/modules/shared";
import { getNewAphasiaModuleInfo } from "../drills/catalogue";
import { TRAINING_PAGES } from "../trainingPages";

/** The first four follow the language of the screens, the last two the one that is practised. */
const getReadingMenuCards = (strings: UiStrings, language: TrainingLanguage): TrainingMenuCard[] => [
  {
    view: "READING_WORD_FORM",
    description: strings.visualWordFormDesc,
    icon: ScanText,
    paper: "green",
  },
  {
    view: "READING_WORD",
    description: strings.wordReadingDesc,
    icon: Images,
    paper: "teal",
  },
  {
    view: "READING_PARAGRAPH",
    description: strings.paragraphReadingDesc,
    icon: FileText,
    paper: "lime",
  },
  {
    view: "READING_FUNCTIONAL_LIFE",
    description: strings.functionalReadingDesc,
    icon: Signpost,
    paper: "cyan",
  },
  {
    view: "READING_SEMANTIC_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    description: getNewAphasiaModuleInfo("reading_semantic_practice", language).description,
    icon: Link2,
    paper: "blue",
  },
  {
    view: "READING_SENTENCE_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    description: getNewAphasiaModuleInfo("reading_sentence_practice", language).description,
    icon: ScrollText,
    paper: "amber",
  },
];

/**
 * `initialView` may be a view that none of the cards has; the menu then shows them all.
 */
type ReadingTrainingProps = { onBack: () => void; initialView?: ViewState };

export default function ReadingTraining({ onBack, initialView }: ReadingTrainingProps) {
  // Both languages come from this one hook, so a change of either redraws the menu with new cards.
  // With "cantonese" the last two cards take the `descriptionHant` of their modules, with
  // "mandarin" the `description`.
  const { strings, trainingLanguage } = useLanguage();
  // The arrow is added here, so the translated label needs none.
  return (
    <TrainingMenu
      title={strings.readingComprehensionTitle}
      icon={AREAS.reading.icon}
      startLabel={`${strings.startReading} →`}
      pages={TRAINING_PAGES}
      cards={getReadingMenuCards(strings, trainingLanguage)}
      initialView={initialView}
      onBack={onBack}
    />
  );
}
