/*
 * Lays out what each part of the assessment scored, with the sum of the whole as the last row.
 * Every row is first reduced to finished cells, so the markup only prints them and decides nothing
 * about scores. Parts and sum pass through the same toCells, which is why a maximum of 0 shows
 * placeholders in both and never a made-up 0%.
 */
import { classes } from "@/core/ui";
import type { AssessmentResult } from "../standard/types";
import type { ReportTexts } from "./guideTexts";
import { NO_FIGURE } from "./wording";

/** Points, the most that could be reached, and their share: no figures at all where nobody could judge. */
const toCells = ({
  totalScore,
  maxScore,
  percentage,
}: Pick<AssessmentResult, "totalScore" | "maxScore" | "percentage">) =>
  maxScore > 0 ? [totalScore, maxScore, `${percentage}%`] : [NO_FIGURE, NO_FIGURE, NO_FIGURE];

/** The four parts of the assessment and their sum. */
export function ScoreTable({ result, texts }: { result: AssessmentResult; texts: ReportTexts }) {
  const { label, subtest } = texts;
  // A part with 8 of 10 points and all 10 items done gets the cells 8, 10, "80%" and "10/10". The
  // count of items stands outside toCells, so it still shows when nobody could judge the part. The
  // key is widened to string because the row for the sum, pushed below, has a key that is no
  // subtest.
  const rows = result.subtestScores.map((score) => ({
    key: score.subtest as string,
    name: subtest(score.subtest),
    isStopped: score.stoppedByRule,
    isUnjudged: score.maxScore === 0,
    cells: [...toCells(score), `${score.completedCount}/${score.itemCount}`],
  }));
  // Has to come last, since the bold type goes to whichever row is last in the body. The empty
  // cell keeps the row as wide as the header, as the sum has no count of items.
  rows.push({
    key: "total",
    name: label("total"),
    isStopped: false,
    isUnjudged: false,
    cells: [...toCells(result), ""],
  });
  // Shared by the header and the body cells, so that titles and figures keep the same edge.
  const figure = "py-2 pl-2 text-right tabular-nums print:py-0.5";
  return (
    <table className="w-full border-collapse text-[min(1rem,5.5vw)] leading-normal print:text-note print:border-b print:leading-snug print:border-edge">
      <thead>
        <tr className="border-b-2 border-edge print:border-b">
          <th scope="col" className="py-2 text-left print:py-0.5 print:pl-2">
            {label("subtest")}
          </th>
          {[label("score"), label("maxScore"), "%", label("completed")].map((title) => (
            <th key={title} scope="col" className={classes(figure, "last:print:pr-2")}>
              {title}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ key, name, isStopped, isUnjudged, cells }) => (
          <tr key={key} className="border-t border-line first:border-t-0 last:font-bold">
            <th scope="row" className="py-2 text-left [font-weight:inherit] print:py-0.5 print:pl-2">
              {name}
              {isStopped && <span className="text-almost">（{label("stopped")}）</span>}
              {isUnjudged && <span className="text-muted">（{label("unjudged")}）</span>}
            </th>
            {cells.map((cell, column) => (
              <td key={column} className={classes(figure, "last:print:pr-2")}>
                {cell}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
