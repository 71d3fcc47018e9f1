/*
 * Draws one row per learner with a bar split by tier and the number of samples. The rows keep the
 * order in which `learners` arrives, so sorting belongs to whoever builds the statistics.
 */
import { Card } from "@/core/ui";
import type { DataTier } from "@/speech";
import { type SpeechDatasetStats, TIER_IDS, TIERS } from "./datasetRecords";

/**
 * A `Record` over `DataTier`, so a new tier doesn't compile without a colour.
 */
const COLOURS: Record<DataTier, string> = {
  assessment: "bg-info-mark",
  anchor: "bg-deep-indigo",
  free: "bg-correct-mark",
};

/** How many samples each learner has, most first, and of which tiers. */
export function LearnerShares({ learners }: { learners: SpeechDatasetStats["patients"] }) {
  // The list hides itself when it has no rows, which leaves only the 暂无数据 line.
  return (
    <Card aria-labelledby="learners" className="grid gap-4">
      <h2 id="learners" className="text-lead">
        按练习者分布 ({learners.length} 人)
      </h2>
      {learners.length === 0 && <p className="text-guide text-muted">暂无数据</p>}
      <ul
        aria-labelledby="learners"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: a long list scrolls, and keys must reach it
        tabIndex={0}
        className="grid max-h-96 gap-3 overflow-y-auto text-guide empty:hidden"
      >
        {learners.map(({ id, name, count, tiers }) => (
          <li key={id} className="grid grid-cols-[8rem_1fr_auto] items-center gap-3">
            <span title={id} className="truncate">
              {name}
            </span>
            <span className="flex h-3.5 overflow-hidden rounded-full bg-sunk">
              {TIER_IDS.map((tier) => {
                // A tier without samples may have no entry; `undefined` then draws no segment.
                const share = tiers[tier];
                // Serves as tooltip and as spoken name, since colour alone tells nothing to a
                // screen reader. Widths are parts of `count`: one free and one anchor sample out
                // of 2 give two halves of 50%.
                const label = `${TIERS[tier].label}: ${share}`;
                return (
                  share && (
                    <span
                      key={tier}
                      role="img"
                      aria-label={label}
                      title={label}
                      className={COLOURS[tier]}
                      style={{ width: `${(100 * share) / count}%` }}
                    />
                  )
                );
              })}
            </span>
            <span className="tabular-nums">{count} 条</span>
          </li>
        ))}
      </ul>
    </Card>
  );
}
