import { Check, RotateCcw } from "lucide-react";
import type { ReactNode } from "react";
import { useLanguage } from "@/core";
import { Card, classes, PaperCard, Phrases, ScoreRing } from "@/core/ui";
import { TRAINING_GUIDANCE } from "../rules/guidance";
import { getShownTarget } from "../rules/phrases";
import type { GEFItemResult, GEFSessionConfig, GEFSessionRollup } from "../types";
import { Confetti } from "./Confetti";
import { EndButtons } from "./EndButtons";
import { GuideData } from "./GuideData";
import { SpeakButton } from "./SpeakButton";
import { countErrors, getGuidanceKey, getVerdict } from "./summaryTexts";
import "./effects.css";

const NO_SLIPS = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };

type GEFSessionSummaryProps = {
  config: GEFSessionConfig;
  completedItems: readonly GEFItemResult[];
  rollup?: GEFSessionRollup | null;
  onBack?: () => void;
  onRestart?: () => void;
  extensionRender?: (rollup: GEFSessionRollup) => ReactNode;
};

/** How the session went: for the learner first, the figures for the guide folded away. */
export function GEFSessionSummary(props: GEFSessionSummaryProps) {
  const { config, completedItems, rollup, onBack, onRestart, extensionRender } = props;
  const { strings } = useLanguage();
  const isCantonese = config.lang === "cantonese";
  const score = rollup?.adaptiveScore ?? 0;
  const passed = completedItems.filter((result) => result.passed).length;
  const errors = countErrors(completedItems);
  const topError = errors[0]?.type;
  const guidanceKey = getGuidanceKey(topError, rollup?.errorDimensions ?? NO_SLIPS);
  const guidance = guidanceKey && TRAINING_GUIDANCE[guidanceKey]?.[isCantonese ? "zhHant" : "zh"];
  return (
    <div
      className="mx-auto grid w-full max-w-5xl grid-cols-1 gap-4 px-3.5 pt-4 pb-6 [--rise:12px] md:gap-6 md:px-7"
      style={{ animation: "rise 0.6s var(--ease-calm)" }}
    >
      <Confetti active={Boolean(rollup)} />
      <PaperCard paper="teal" className="grid justify-items-center gap-2 px-4 pt-6 pb-5 text-center">
        <ScoreRing
          score={score}
          label={strings.comprehensiveScore}
          colour={score >= 80 ? "teal" : score >= 50 ? "amber" : "grey"}
        />
        <p className="font-bold text-muted">
          {strings.finish} {passed}/{completedItems.length}
        </p>
        <h2 className="phrases text-prompt text-ink">
          <Phrases text={getVerdict(score, topError, isCantonese)} />
        </h2>
      </PaperCard>
      {guidance && (
        <Card>
          <div className="flex items-center justify-between gap-3">
            <h2 className="text-lead">{strings.trainingGuidance}</h2>
            <SpeakButton
              text={guidance}
              lang={isCantonese ? "zh-HK" : "zh-CN"}
              rate={0.85}
              size={28}
              label={strings.listenGuidance}
            />
          </div>
          <p className="mt-2">{guidance}</p>
        </Card>
      )}
      {/* Praise that isn't earned isn't believed. */}
      {!guidance && score >= 50 && (
        <Card>
          <p className="text-muted">{strings.excellentKeepGoing}</p>
        </Card>
      )}
      <h2 className="text-lead">{strings.detailList}</h2>
      <ul className="grid grid-cols-1 gap-2.5 md:grid-cols-2 lg:grid-cols-3">
        {completedItems.map((result, index) => (
          <ItemTile key={index} result={result} />
        ))}
      </ul>
      <GuideData rollup={rollup} results={completedItems} errors={errors} isCantonese={isCantonese} />
      {rollup && extensionRender?.(rollup)}
      <div className="grid gap-3.5 md:mx-auto md:w-full md:max-w-xl">
        <EndButtons onBack={onBack} onRestart={onRestart} />
      </div>
    </div>
  );
}

function ItemTile({ result }: { result: GEFItemResult }) {
  const { strings } = useLanguage();
  const { passed, firstAttemptPass, attempts, target } = result;
  const [sign, look, note] = !passed
    ? ["!", "bg-almost-soft text-almost font-bold", strings.needStrengthen]
    : firstAttemptPass
      ? [<Check key="sign" className="size-6" />, "bg-correct text-white", strings.oncePass]
      : [
          <RotateCcw key="sign" className="size-6" />,
          "bg-correct-soft text-correct",
          strings.attemptsCount.replace("{n}", String(attempts)),
        ];
  return (
    <li
      className={classes(
        "flex min-h-17 flex-wrap items-center gap-x-3.5 rounded-tile bg-white px-3.5 py-3 ring-inset",
        passed ? "ring-2 ring-line" : "ring-3 ring-almost-mark",
      )}
    >
      <span aria-hidden className={classes("grid size-10 shrink-0 place-items-center rounded-full", look)}>
        {sign}
      </span>
      <span className="phrases min-w-0 grow basis-20 text-lead leading-snug font-bold">
        <Phrases text={getShownTarget(target)} />
      </span>
      <span className="shrink-0 text-muted">{note}</span>
    </li>
  );
}
