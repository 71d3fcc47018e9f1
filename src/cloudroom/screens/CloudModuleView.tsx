/*
 * Shows either a waiting card or the training of the current selection. A selection without items
 * means that nothing is open yet; otherwise the module id leads through the catalogue to a page,
 * which receives the room, the session settings and the way back. Loading and failing are handled
 * around the page, by Suspense and TrainingBoundary, so the room's other controls stay in place.
 */
import { Presentation } from "lucide-react";
import { createElement, Suspense } from "react";
import { getLocaleForTrainingLanguage } from "@/core";
import { Phrases, StateCard } from "@/core/ui";
import type { CloudRoomContext, CloudSession } from "@/engine";
import { TRAINING_PAGES } from "@/modules/trainingPages";
import { findCloudModule } from "../catalogue";
import type { CloudTrainingSelection } from "../types";
import { TrainingBoundary } from "./TrainingBoundary";

const WAITING = {
  therapist: {
    title: "请选择训练项目并打开训练",
    advice: "指导者端打开后，练习者端会自动进入同一训练页面。",
  },
  patient: { title: "等待指导者打开训练", advice: "训练开始后会自动同步到这里。" },
};

type CloudModuleViewProps = {
  selection: CloudTrainingSelection;
  cloudRoom: CloudRoomContext;
  /** The room's bar says the same. */
  isConnected: boolean;
  onBack: () => void;
};

/** The training that is open in the room, the same on both devices. */
export function CloudModuleView({ selection, cloudRoom, isConnected, onBack }: CloudModuleViewProps) {
  const { moduleId, level, lang, itemIds, randomSeed } = selection;
  if (itemIds.length === 0) {
    // The role picks the words, but once the guide has gone the title says so instead. Only a
    // connected learner gets the extra opening phrase before the advice.
    const { title, advice } = WAITING[cloudRoom.role];
    return (
      <div lang="zh-CN" className="grid min-h-full content-start p-4 pt-8 md:content-center">
        <StateCard
          state="empty"
          icon={Presentation}
          title={
            <span className="phrases text-lead">
              <Phrases text={cloudRoom.isGuideGone ? "指导者已离开房间" : title} />
            </span>
          }
          className="mx-auto w-full max-w-xl"
        >
          {cloudRoom.role === "patient" && isConnected && "房间已连接，"}
          {advice}
        </StateCard>
      </div>
    );
  }
  // Two lookups: module id to viewState, then viewState to page. Each module in the catalogue
  // needs an entry in TRAINING_PAGES, or this line throws during render, above TrainingBoundary,
  // which catches only what its children throw.
  const { page, props } = TRAINING_PAGES[findCloudModule(moduleId).viewState]!;
  // The ids are copied, so the page gets an array of its own. The room's values come after the
  // page's own props below and win where both name the same one.
  const cloudSession: CloudSession = { level, lang, itemIds: [...itemIds], randomSeed };
  return (
    <div lang={getLocaleForTrainingLanguage(lang)} className="flex min-h-full flex-col *:flex-1">
      <TrainingBoundary>
        <Suspense
          fallback={<StateCard state="loading" title="正在打开训练..." className="m-auto w-full max-w-xl" />}
        >
          {createElement(page.getComponent(), { ...props, cloudRoom, cloudSession, onBack })}
        </Suspense>
      </TrainingBoundary>
    </div>
  );
}
