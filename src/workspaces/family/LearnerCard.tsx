/*
 * Presents the learner's profile as one card, with a fallback where the age is unknown or the
 * stage has no colour of its own.
 */
import { getAvatarUrl, useLanguage } from "@/core";
import { Badge, Card, type Paper } from "@/core/ui";
import type { FamilyLearnerProfile } from "./familyLearner";

/**
 * Keyed by the stage's own text, so a stage outside these three finds nothing and the badge falls
 * back to amber.
 */
const STAGE_PAPERS: Readonly<Record<string, Paper>> = { 早期: "red", 中期: "amber", 后期: "green" };

export function LearnerCard({ learner }: { learner: FamilyLearnerProfile }) {
  const { uiLanguage } = useLanguage();
  // An age of 0 stands for unknown, and an empty gender leaves out its separator as well as the
  // word.
  const { name, age, gender, stage } = learner;
  return (
    <Card className="col-span-full flex items-center gap-4 md:p-5 @3xl:col-span-1 @3xl:gap-5">
      <img
        src={getAvatarUrl(learner)}
        alt="练习者头像"
        className="size-20 shrink-0 rounded-full bg-tint-orange object-cover"
      />
      <div className="min-w-0">
        <h2 lang={uiLanguage} className="text-prompt leading-tight wrap-anywhere">
          {name}
        </h2>
        <p className="mt-1 flex flex-wrap items-center gap-x-2.5 gap-y-1 text-guide">
          {age > 0 ? `${age}岁` : "年龄未知"}
          {gender && (
            <>
              <Separator />
              {gender === "female" ? "女" : "男"}
            </>
          )}
          <Separator />
          <Badge paper={STAGE_PAPERS[stage] ?? "amber"}>{stage}</Badge>
        </p>
      </div>
    </Card>
  );
}

/**
 * For the eye only: aria-hidden keeps screen readers from reading the bar aloud.
 */
const Separator = () => (
  <span aria-hidden className="text-edge">
    |
  </span>
);
