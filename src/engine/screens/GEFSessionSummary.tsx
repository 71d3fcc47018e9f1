/*
 * Builds the closing page of a session from its results and, if there is one, its rollup. The
 * results first get the names the learner knows, then the error names of the practice; the error
 * counts, the verdict, the guidance, the tiles and the guide's figures all draw on that one
 * renamed list. Guidance and praise exclude each other, and a call for care silences both the
 * confetti and the praise. Without a rollup the page still renders, with a score of 0.
 */
import type { ReactNode } from "react";
import { useLanguage } from "@/core";
import { Card } from "@/core/ui";
import { getPractice, nameError, nameErrors } from "../rules/errorNames";
import { TRAINING_GUIDANCE } from "../rules/guidance";
import { getShownTarget } from "../rules/phrases";
import type { GEFItemResult, GEFSessionConfig, GEFSessionRollup } from "../types";
import { Confetti } from "./Confetti";
import { EndButtons } from "./EndButtons";
import { GuideData } from "./GuideData";
import { SpeakButton } from "./SpeakButton";
import { SummaryFrame, SummaryList, SummaryTile } from "./SummaryFrame";
import { countErrors, findOpenError, getGuidanceKey, getVerdict } from "./summaryTexts";
import { nameUnjudged } from "./unjudgedTexts";

/**
 * Stands in when there is no rollup, so that choosing the guidance key needs no case of its own
 * for missing counts.
 */
const NO_SLIPS = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };

type GEFSessionSummaryProps = {
  config: GEFSessionConfig;
  completedItems: readonly GEFItemResult[];
  /** An answer was a cry for help: then nothing cheers. */
  needsCare?: boolean;
  /** Further items, whose answers nobody could judge. */
  unjudgedCount?: number;
  rollup?: GEFSessionRollup | null;
  onBack?: () => void;
  onRestart?: () => void;
  extensionRender?: (rollup: GEFSessionRollup) => ReactNode;
};

/** Each result with the name by which the learner knows its item. */
function nameItems({ items, adapter }: GEFSessionConfig, results: readonly GEFItemResult[]) {
  // Both the adapter and its naming function are optional; without them `item` below is undefined
  // and each result passes through unchanged.
  const nameItem = adapter?.reporting?.nameItem;
  return results.map((result) => {
    const item = nameItem && items.find(({ id }) => id === result.itemId);
    // Spreads into a new object, because the results belong to the caller and must keep their own
    // target. A result whose item is not in the config keeps its target too.
    return item ? { ...result, target: nameItem(item) } : result;
  });
}

/** How the session went: for the learner first, the figures for the guide folded away. */
export function GEFSessionSummary(props: GEFSessionSummaryProps) {
  const { config, completedItems, needsCare, unjudgedCount = 0, rollup } = props;
  const { onBack, onRestart, extensionRender } = props;
  const { strings } = useLanguage();
  const isCantonese = config.lang === "cantonese";
  // A score of 0 also means that nothing was rolled up, which keeps the praise for 80 and above
  // off the page.
  const score = rollup?.adaptiveScore ?? 0;
  const passed = completedItems.filter((result) => result.passed).length;
  const practice = getPractice(config);
  // This must come before the next lines: the counts and the open error are read from the renamed
  // errors, so all parts of the page speak of the same ones.
  const results = nameErrors(practice, nameItems(config, completedItems));
  const errors = countErrors(results);
  const topError = findOpenError(results);
  // The open error and the rollup's error counts decide together which guidance fits.
  const key = getGuidanceKey(topError, rollup?.errorDimensions ?? NO_SLIPS);
  // The key is translated into the practice's own error name before the lookup. No key, or no
  // entry under that name, leaves `guidance` empty, and the card with its speak button is then
  // left out.
  const guidance = key && TRAINING_GUIDANCE[nameError(practice, key)]?.[isCantonese ? "zhHant" : "zh"];
  return (
    <SummaryFrame
      score={score}
      scoreLabel={strings.comprehensiveScore}
      sentence={getVerdict(score, topError, isCantonese, needsCare)}
      note={
        <>
          {strings.finish} {passed}/{completedItems.length}
          {unjudgedCount > 0 && <p>{nameUnjudged(unjudgedCount, isCantonese)}</p>}
        </>
      }
      buttons={<EndButtons onBack={onBack} onRestart={onRestart} />}
    >
      <Confetti active={Boolean(rollup) && !needsCare} />
      {guidance && (
        <Card>
          <div className="flex items-center justify-between gap-3">
            <h2 className="text-lead">{strings.trainingGuidance}</h2>
            <SpeakButton
              text={guidance}
              lang={isCantonese ? "zh-HK" : "zh-CN"}
              rate={0.85}
              label={strings.listenGuidance}
            />
          </div>
          <p className="mt-2">{guidance}</p>
        </Card>
      )}
      {/* Praise that isn't earned isn't believed. */}
      {!guidance && score >= 80 && !needsCare && (
        <Card>
          <p className="text-muted">{strings.excellentKeepGoing}</p>
        </Card>
      )}
      <h2 className="text-lead">{strings.detailList}</h2>
      <SummaryList>
        {results.map(({ target, passed, firstAttemptPass, attempts }, index) => (
          <SummaryTile
            key={index}
            text={getShownTarget(target)}
            outcome={!passed ? "not_yet" : firstAttemptPass ? "first" : "again"}
            note={
              !passed
                ? strings.needStrengthen
                : firstAttemptPass
                  ? strings.oncePass
                  : strings.attemptsCount.replace("{n}", String(attempts))
            }
          />
        ))}
      </SummaryList>
      <GuideData rollup={rollup} results={results} errors={errors} isCantonese={isCantonese} />
      {rollup && extensionRender?.(rollup)}
    </SummaryFrame>
  );
}
