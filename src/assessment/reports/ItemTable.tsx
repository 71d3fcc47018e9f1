/*
 * Shows the answers of one assessment part as a table that can be folded. Each result is first
 * turned into a list of cells, and the column heads are taken from the cells of the first row, so
 * heads and rows can't drift apart. Whether the table is open is held by the caller; the button in
 * the head only reports the click. The same markup serves wide screens, phones, where each row
 * becomes a small grid, and paper.
 */
import { ChevronDown, ChevronUp } from "lucide-react";
import type { ReactNode } from "react";
import type { TrainingLanguage } from "@/core";
import { classes } from "@/core/ui";
import { getItemTexts } from "../standard/protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "../standard/protocol.bank";
import type { AssessmentItemResult, AssessmentSubtest } from "../standard/types";
import { getSoundScore } from "./figures";
import type { ReportTexts } from "./guideTexts";
import { NO_FIGURE } from "./wording";

/**
 * Looked up by responseStatus, so no answer is grey and not marked as wrong.
 */
const RATING_COLOURS = { correct: "text-correct", no_response: "text-grey", incorrect: "text-wrong" };

/**
 * The title is also the React key of its cell and its head, so it must be unique within a row.
 */
type Cell = { title: string; value: ReactNode; className?: string };

/** What was heard. Of a choice the result keeps the option's id, which the item itself puts into words. */
function getAnswerText(
  { protocolItemId, asrTranscript }: AssessmentItemResult,
  language: TrainingLanguage,
): string {
  const item = ASSESSMENT_PROTOCOL_ITEMS.find(({ id }) => id === protocolItemId);
  // An unknown item has no options, and the transcript is then shown as it was kept.
  const options = item ? getItemTexts(item, language === "cantonese").options : [];
  // Spoken answers match no option id and fall through to the transcript; a choice whose id is
  // found shows the option's text.
  return options.find(({ id }) => id === asrTranscript)?.text ?? asrTranscript;
}

function toCells(
  item: AssessmentItemResult,
  place: number,
  { texts, language }: Pick<ItemTableProps, "texts" | "language">,
): Cell[] {
  const { label, error } = texts;
  const { responseStatus, errorType, pronunciationDetail, responseTimeMs, maxScore } = item;
  // The rule that skipped an item comes first, as there is no answer to look up then. The || also
  // catches an empty transcript, which would otherwise leave a blank cell.
  const response = item.skippedByRule ? label("skipped") : getAnswerText(item, language) || NO_FIGURE;
  // Without a maximum nothing was judged, and "0/0" would look like a failed answer. A score of 2
  // with a maximum of 3 reads "2/3".
  const rating = maxScore > 0 ? `${item.score}/${maxScore}` : NO_FIGURE;
  // On a phone the row is a grid of five columns: number, level, response and the rating across
  // two fill the first line. The error then starts at the third column of the next line, which
  // leaves the fourth and fifth for the two cells added below. A new cell or another order would
  // break this fit.
  const cells: Cell[] = [
    { title: "#", value: place },
    { title: "L", value: `L${item.level}` },
    { title: label("response"), value: response, className: "w-full wrap-anywhere" },
    {
      title: label("rating"),
      value: rating,
      className: classes("font-bold phone:col-span-2 phone:text-right", RATING_COLOURS[responseStatus]),
    },
    {
      title: label("error"),
      value: responseStatus === "correct" ? "✓" : errorType && error(errorType),
      className: "phone:col-start-3",
    },
  ];
  // A choice makes no sound, and how long it took says little.
  if (item.subtest === "comprehension") return cells;
  // Spoken parts have seven columns, comprehension five. A time of 2340 ms reads "2.3s"; 0 counts
  // as not measured and gets the placeholder.
  return [
    ...cells,
    {
      title: "ISE",
      value: pronunciationDetail ? getSoundScore(pronunciationDetail) : NO_FIGURE,
      className: "text-right phone:before:text-muted phone:before:content-['ISE_']",
    },
    {
      title: label("responseTime"),
      value: responseTimeMs > 0 ? `${(responseTimeMs / 1000).toFixed(1)}s` : NO_FIGURE,
      className: "text-right",
    },
  ];
}

type ItemTableProps = {
  /**
   * Gives the heading. Whether the columns for sound and time appear depends on each item's own
   * subtest, so the items should all belong to this part.
   */
  subtest: AssessmentSubtest;
  items: readonly AssessmentItemResult[];
  /** In which they were answered. */
  language: TrainingLanguage;
  /**
   * The report's own labels, kept apart from the language above, which decides the wording of the
   * chosen options.
   */
  texts: ReportTexts;
  isOpen: boolean;
  onToggle: () => void;
};

/** Every answer of one part. Closed, it shows its heading alone; on paper it is always whole. */
export function ItemTable(props: ItemTableProps) {
  const { subtest, items, texts, isOpen, onToggle } = props;
  const rows = items.map((item, index) => toCells(item, index + 1, props));
  // Without items there is no first row and thus no column heads; the heading with its button
  // remains.
  const titles = rows[0] ?? [];
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  const padding = "px-2.5 py-2 align-top leading-snug print:px-2 print:py-[1.5px] phone:p-0";
  // Closing hides the rows by a class that applies to screens only. They must stay rendered, for
  // rows taken out of the tree would be missing on paper as well.
  return (
    <table className="w-full break-inside-avoid border-collapse text-note tabular-nums phone:block">
      <thead className="phone:block">
        <tr className="phone:block">
          {/* Part of the head, so that it is repeated where a table goes on over the next page. */}
          <th scope="colgroup" colSpan={titles.length} className="p-0 phone:block">
            <button
              type="button"
              aria-expanded={isOpen}
              onClick={onToggle}
              className="flex min-h-12 w-full items-center justify-between rounded-chip bg-sunk px-3 text-left text-guide font-bold print:min-h-0 print:px-2 print:text-note"
            >
              {texts.subtest(subtest)}
              <Chevron aria-hidden className="size-6 print:hidden" />
            </button>
          </th>
        </tr>
        <tr
          className={classes(
            "border-b border-edge whitespace-nowrap phone:sr-only",
            !isOpen && "not-print:hidden",
          )}
        >
          {titles.map(({ title, className }) => (
            <th
              key={title}
              scope="col"
              className={classes(padding, className?.includes("text-right") ? "text-right" : "text-left")}
            >
              {title}
            </th>
          ))}
        </tr>
      </thead>
      <tbody className={isOpen ? "phone:block" : "not-print:hidden"}>
        {rows.map((cells, index) => (
          <tr
            key={index}
            className={classes(
              "border-b border-line whitespace-nowrap",
              "phone:grid phone:grid-cols-[1.5rem_1.75rem_1fr_auto_auto] phone:gap-x-2 phone:px-1 phone:py-2.5",
              items[index]?.skippedByRule && "text-grey",
            )}
          >
            {cells.map(({ title, value, className }) => (
              <td
                key={title}
                className={classes(
                  padding,
                  className,
                  title === texts.label("response") && "whitespace-normal",
                )}
              >
                {value}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
