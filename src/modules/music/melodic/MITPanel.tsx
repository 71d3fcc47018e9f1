/*
 * Keeps one practice session for as long as the panel is mounted and shows what fits its state:
 * the phrases to choose from, the step being sung, the end of a phrase, or the summary. State
 * comes in through useSyncExternalStore and goes down as props, while the buttons below call
 * session methods that bring about the next state. The closing view is added beside the step
 * screen, which stays mounted under it; the summary replaces everything.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { type TrainingLanguage, useLanguage } from "@/core";
import { Banner, useFocusOnward, useStep } from "@/core/ui";
import { TrainingHeader } from "@/engine";
import { useOnLeave } from "@/modules/shared";
import type { MusicSound } from "../sound/musicSound";
import { LineComplete } from "./LineComplete";
import { MITPhrasePicker } from "./MITPhrasePicker";
import { MITStepScreen } from "./MITStepScreen";
import { MITSummary } from "./MITSummary";
import type { MITPhrase } from "./phrases.bank";
import { createMITSession } from "./session";

const TEXTS = {
  mandarin: { choose: "请从下方选择练习内容", lacksScore: "请至少完成一步录音评分！" },
  cantonese: { choose: "請喺下面揀練習內容", lacksScore: "請至少完成一步錄音評分！" },
};

type MITPanelProps = {
  sessionId: string;
  language: TrainingLanguage;
  sound: MusicSound;
  bpm: number;
  onBack: () => void;
};

/** Singing a phrase until it can be said: the choice of a phrase, its five steps, and how it went. */
export function MITPanel({ onBack, ...options }: MITPanelProps) {
  const { language } = options;
  const texts = TEXTS[language];
  // The initialiser runs once per mount, so a later change of bpm, language or sound reaches the
  // step screen through the props but not this session.
  const [session] = useState(() => createMITSession(options));
  const state = useSyncExternalStore(session.subscribe, session.getState);
  const { strings } = useLanguage();
  useOnLeave(session.close);

  const { phrase, view, level, stepIndex, line } = state;
  const { leavePhrase, saveMITSession, resetMITSession } = session;
  // Going back means something else in each view: in a step it leaves the phrase, at its end it
  // saves, in the summary it resets.
  useStep(phrase !== null, { step: leavePhrase, closed: saveMITSession, summary: resetMITSession }[view]);
  // Changes with the phrase, the step and the view, as from "l1-1-0-step" to "l1-1-1-step". A new
  // score or recording leaves it alone, so the page doesn't jump while someone sings.
  const place = `${phrase?.id}-${stepIndex}-${view}`;
  const top = useFocusOnward(place, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever comes next is read from its beginning
  useEffect(() => {
    top.current?.scrollIntoView({ block: "start" });
  }, [place]);

  return (
    <div ref={top} tabIndex={-1} className="flex flex-1 flex-col outline-none">
      {view === "summary" && line ? (
        <MITSummary line={line} needsCare={state.cries.length > 0} level={level} onDone={resetMITSession} />
      ) : (
        <>
          <TrainingHeader
            startsClosed
            title={strings.mitTitle}
            onBack={phrase ? leavePhrase : onBack}
            difficulty={level}
            onDifficultyChange={phrase ? undefined : session.chooseLevel}
            language={language}
            instruction={phrase ? describePhrase(phrase) : texts.choose}
          />
          {state.lacksScore && (
            <Banner meaning="almost" onClose={session.closeNotice}>
              {texts.lacksScore}
            </Banner>
          )}
          {phrase ? (
            <MITStepScreen key={stepIndex} {...{ session, state, phrase, ...options }} />
          ) : (
            <MITPhrasePicker
              currentLevel={`L${level}`}
              isCantonese={language === "cantonese"}
              onSelectPhrase={session.choosePhrase}
            />
          )}
          {view === "closed" && <LineComplete {...{ state, language }} onEnd={saveMITSession} />}
        </>
      )}
    </div>
  );
}

/**
 * Needs have a label of their own; social and daily phrases share the other. The count is fixed,
 * since one phrase is practised at a time.
 */
const describePhrase = ({ level, category }: MITPhrase): string =>
  `${level} • ${category === "needs" ? "功能需求" : "社交互动"} (第 1 / 1 句)`;
