/*
 * Draws one sentence of the story as a list item that folds open and shut. Closed, it shows the
 * text and, once there is a score, a badge; open, it mounts SentencePractice and, below it, the
 * score with its feedback. The parent decides through isOpen which card is open, and a click only
 * reports back through onToggle. Folding a card unmounts its practice and the local state in it.
 */
import { ChevronDown, ChevronUp } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { Badge, classes, Phrases } from "@/core/ui";
import { SentencePractice } from "./SentencePractice";
import { isScored, type ScoredSentence, type StorySentence } from "./sentences";
import { useShown } from "./useShown";

/**
 * Must run from high to low, because find takes the first band the score reaches: 85 stops at 80,
 * 72 passes on to 60, and 59 ends at 0.
 */
const BANDS = [
  { from: 80, look: "bg-correct-soft text-correct" },
  { from: 60, look: "bg-almost-soft text-almost" },
  { from: 0, look: "bg-help-soft text-help" },
];

/** Its own words are the same in both languages, the evaluator's aren't. */
function ScorePanel({ sentence: { score, feedback } }: { sentence: ScoredSentence }) {
  // Scrolls when the panel appears and when the number changes. A second reading with an equal
  // score leaves the page where it is.
  const panel = useShown<HTMLDivElement>(score);
  return (
    <div
      ref={panel}
      role="status"
      className={classes(
        "flex scroll-mb-28 items-center gap-4 rounded-control px-4 py-3",
        BANDS.find(({ from }) => score >= from)?.look,
      )}
    >
      <div className="min-w-0 flex-1">
        <h2 lang="zh-CN">AI 评价</h2>
        <p className="text-ink whitespace-pre-line">{feedback || "发音清晰，继续保持！"}</p>
      </div>
      <p className="flex flex-col-reverse items-center text-note font-bold">
        <span lang="zh-CN">分数</span>
        <span className="text-title leading-tight tabular-nums">{score}</span>
      </p>
    </div>
  );
}

type StorySentenceCardProps = {
  sentence: StorySentence;
  isOpen: boolean;
  language: TrainingLanguage;
  isStoryDone: boolean;
  onToggle: () => void;
  onScore: (recording: Blob) => void;
};

/**
 * An open card hides its score panel while the latest reading counts as a cry for help, even if an
 * earlier one was scored. The badge has just two looks, split at 80, so a score of 79 and one of
 * 10 are both "almost".
 */
export function StorySentenceCard(props: StorySentenceCardProps) {
  const { sentence, isOpen, language, isStoryDone, onToggle, onScore } = props;
  const Marker = isOpen ? ChevronUp : ChevronDown;
  return (
    <li
      className={classes(
        "grid gap-2.5 rounded-tile border-2 bg-white p-3.5",
        isOpen ? "border-teal ring-1 ring-teal" : "border-line",
      )}
    >
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={onToggle}
        className="-m-2 flex min-h-touch items-center gap-3 rounded-control p-2 text-left text-lead leading-snug"
      >
        <span className={classes("phrases min-w-0 flex-1", isOpen && "font-bold")}>
          <Phrases text={sentence.text} atCommas />
        </span>
        {isScored(sentence) && !isOpen && (
          <Badge meaning={sentence.score >= 80 ? "correct" : "almost"} className="text-base">
            {sentence.score}分
          </Badge>
        )}
        <Marker aria-hidden className="size-7 shrink-0 text-muted" />
      </button>
      {isOpen && <SentencePractice {...{ sentence, language, isStoryDone, onScore }} />}
      {isOpen && isScored(sentence) && sentence.judging !== "care" && <ScorePanel sentence={sentence} />}
    </li>
  );
}
