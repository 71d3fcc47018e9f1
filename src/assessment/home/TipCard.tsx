/*
 * Shows a training tip and lets the learner draw another. The tip on screen is React state, filled
 * on mount from the device store if one was kept today; each draw updates both. With no tip from
 * today, a general text from strings stands there until the button is pressed.
 */
import { Lightbulb, RefreshCw } from "lucide-react";
import { useState } from "react";
import { getDeviceStore, getRandomTrainingTip, useLanguage } from "@/core";
import { Card, IconButton } from "@/core/ui";
import { homeText } from "./homeTexts";

const TIP_KEY = "aphasia_ai_tip";
/**
 * The day is counted in UTC, for writing and reading alike: in Hong Kong a kept tip lapses at 8 in
 * the morning, not at midnight.
 */
const getUtcDate = () => new Date().toISOString().slice(0, 10);

function readTodaysTip(): string {
  // A missing entry is parsed as "{}", whose date is undefined and so never today's. Broken JSON
  // or a failing store ends in the catch with the same empty result.
  try {
    const { tip, date } = JSON.parse(getDeviceStore().getItem(TIP_KEY) ?? "{}");
    return date === getUtcDate() && typeof tip === "string" ? tip : "";
  } catch {
    return "";
  }
}

function keepTip(tip: string): void {
  try {
    getDeviceStore().setItem(TIP_KEY, JSON.stringify({ tip, date: getUtcDate() }));
  } catch {
    // The tip is on screen; tomorrow brings another one anyway.
  }
}

export function TipCard() {
  const language = useLanguage();
  const { strings, uiLanguage } = language;
  const [tip, setTip] = useState(readTodaysTip);

  const refreshDailyTip = () => {
    // Up to ten draws in all; the limit ends the loop even if the same tip keeps coming.
    let next = getRandomTrainingTip(uiLanguage);
    // The same tip again would look as if the button did nothing.
    for (let tries = 0; next === tip && tries < 9; tries++) next = getRandomTrainingTip(uiLanguage);
    setTip(next);
    keepTip(next);
  };

  return (
    <Card className="p-6 max-md:p-4" aria-labelledby="tip-heading">
      <div className="flex items-center gap-2.5">
        <Lightbulb aria-hidden className="size-7 text-accent" />
        <h2 id="tip-heading" className="flex-1 text-lead">
          {strings.recoveryTips}
        </h2>
        <IconButton
          icon={RefreshCw}
          label={homeText("refreshTip", language)}
          onClick={refreshDailyTip}
          className="-my-2 -mr-3"
        />
      </div>
      <p className="mt-2" aria-live="polite">
        {tip || strings.recoveryTipsDetail}
      </p>
    </Card>
  );
}
