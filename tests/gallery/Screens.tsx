/*
 * Builds a gallery of training screens from fixed sample data, with one entry per screen in
 * `SCREENS`. An entry is a component without props, so a caller can pick it by name and render it
 * straight away. `Page` puts the mobile bar, the training header and, unless told otherwise, the
 * progress row around what an entry shows. The handlers are a shared no-op and the state comes
 * ready-made from the samples, so a screen stays in the moment it depicts.
 */
import { Eye, Info, Menu, Pause, X } from "lucide-react";
import type { ComponentType, ReactNode } from "react";
import {
  AnswerDock,
  Button,
  HintButton,
  HintGrid,
  IconButton,
  Mark,
  RecordButton,
  SafeImage,
} from "@/core/ui";
import {
  GEFBreathingFrame,
  GEFDefaultStimulusView,
  GEFFeedbackCard,
  GEFHintChips,
  GEFProgressSegments,
  GEFSessionSummary,
  TrainingHeader,
  TrainingWelcomeModal,
} from "@/engine/screens";
import {
  almost,
  apple,
  choice,
  directive,
  isCantonese,
  results,
  right,
  rollup,
  session,
  t,
  timer,
} from "./samples";

/**
 * Stands in for the callbacks that the components ask for, so a press reaches a handler but
 * changes no state here.
 */
const nothing = () => {};
const language = session.lang;

/**
 * The row stands at the second of five items: `currentIndex` is 1, counted from zero, and the
 * label 2/5 is written out to match, so change both together. `done` says how many sample results
 * count as finished. With 1 the second item is still open; with 2 it has been answered.
 * `run={false}` leaves out the whole row.
 */
function Page({ children, done = 1, run = true }: { children: ReactNode; done?: number; run?: boolean }) {
  return (
    <div className="flex min-h-dvh flex-col">
      <div className="flex h-13.5 items-center gap-2.5 border-b border-line px-2 text-guide font-bold md:hidden">
        <IconButton icon={Menu} label={t("打开导航菜单", "打開導航選單")} className="text-ink" />
        <Mark className="size-9" />
        {t("语言练习", "語言練習")}
      </div>
      <TrainingHeader
        title={t("图片命名", "圖片命名")}
        onBack={nothing}
        difficulty={2}
        onDifficultyChange={nothing}
        language={language}
        instruction={t("看图片，说出物品的名称。", "睇圖片，講出物品嘅名稱。")}
      />
      {run && (
        <div className="flex items-center gap-1.5 px-2 py-0.5">
          <IconButton icon={X} label="返回" className="text-muted" />
          <GEFProgressSegments
            totalItems={5}
            currentIndex={1}
            completedItems={results.slice(0, done)}
            isActive
          />
          <b className="px-1.5 tabular-nums">2/5</b>
          <IconButton icon={Pause} label={t("暂停", "暫停")} className="text-muted" />
        </div>
      )}
      {children}
    </div>
  );
}

/**
 * The keys double as the values of the `show` parameter and as the link texts in the gallery's
 * list, so a new entry turns up there without further wiring.
 */
export const SCREENS: Record<string, ComponentType> = {
  // One hint is open with its text and the other four are closed, which puts both states of the
  // button side by side. The `!` on `imageUrl` holds because the apple sample sets that field.
  naming: () => (
    <Page>
      <GEFBreathingFrame timerState={timer()} ambientMode="breathing_glow">
        <div className="mx-auto grid w-full max-w-xl gap-2.5 px-2">
          <div className="answer-glow mx-1.5 mt-1 grid place-items-center rounded-card bg-white p-1.5 shadow-card">
            <SafeImage src={apple.stimulus.imageUrl!} alt="" className="size-46" />
            <IconButton
              icon={Info}
              label={t("规则", "規則")}
              className="absolute top-0.5 right-0.5 text-muted"
            />
          </div>
          <Button look="quiet" size="guide" icon={Eye} className="min-h-touch justify-self-center text-base">
            {t("显示文字", "顯示文字")}
          </Button>
          <HintGrid>
            <HintButton label={t("提示分类", "提示分類")} hint={t("水果", "生果")} open />
            <HintButton label={t("提示颜色", "提示顏色")} />
            <HintButton label={t("提示形状", "提示形狀")} />
          </HintGrid>
          <HintGrid>
            <HintButton label={t("提示特点", "提示特點")} />
            <HintButton label={t("首字发音", "首字發音")} />
          </HintGrid>
        </div>
        <AnswerDock>
          <RecordButton recording={false} label={t("点击录音", "點擊錄音")} />
        </AnswerDock>
      </GEFBreathingFrame>
    </Page>
  ),
  // Crosses out option b, a wrong one, so the correct option a stays available. The chips take
  // their hints from `apple`, which are the same ones `choice` inherits from it.
  hints: () => (
    <Page>
      <GEFBreathingFrame
        timerState={timer({
          breathingPhase: "assist",
          companionText: t("我来给你一个提示", "我嚟畀個提示你"),
        })}
        ambientMode="breathing_glow"
      >
        <GEFDefaultStimulusView item={choice} submitInput={nothing} eliminatedOptionIds={["b"]} />
        <GEFHintChips item={apple} hintLevel={3} lang={language} />
      </GEFBreathingFrame>
    </Page>
  ),
  // The answer was accepted, so two items count as done and no retry is pending.
  right: () => (
    <Page done={2}>
      <GEFFeedbackCard
        config={right}
        onDone={nothing}
        animationEnabled
        lastDirective={directive("encourage_advance")}
        isCantonese={isCantonese}
        retryPending={false}
      />
    </Page>
  ),
  // Here the item has to be tried again, so `done` keeps its default of 1, and `retryPending`
  // agrees with the directive `add_hint_retry`.
  almost: () => (
    <Page>
      <GEFFeedbackCard
        config={almost}
        onDone={nothing}
        animationEnabled
        lastDirective={directive("add_hint_retry")}
        isCantonese={isCantonese}
        retryPending
      />
    </Page>
  ),
  // The session is over, so the progress row is dropped and the summary receives the full list of
  // results together with the matching `rollup`.
  summary: () => (
    <Page run={false}>
      <GEFSessionSummary
        config={session}
        completedItems={results}
        rollup={rollup}
        onBack={nothing}
        onRestart={nothing}
      />
    </Page>
  ),
  welcome: () => (
    <Page>
      <TrainingWelcomeModal
        title={t("图片命名", "圖片命名")}
        instruction={t("看图片，说出物品的名称。", "睇圖片，講出物品嘅名稱。")}
        isCantonese={isCantonese}
        language={language}
        onStart={nothing}
      />
    </Page>
  ),
};
