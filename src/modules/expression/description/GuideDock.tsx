import { AnswerDock, Button, classes, Notice } from "@/core/ui";

const SCORES = [100, 80, 60, 0];

type GuideDockProps = {
  score?: number;
  isLast: boolean;
  onJudge: (score: number) => void;
  onConfirm: () => void;
};

/** Where the guide of a cloud room judges what is heard on the phone. Written in one script for both languages. */
export function GuideDock({ score, isLast, onJudge, onConfirm }: GuideDockProps) {
  return (
    <AnswerDock>
      <section
        lang="zh-CN"
        // On a low desktop screen the scene and its words stand right above. So do they where very large letters leave no room.
        className={classes(
          "grid w-full max-w-md gap-3 rounded-card bg-white p-4 shadow-card lg:max-w-xl lg:grid-cols-2 lg:gap-2 lg:p-3 sideways:gap-2 sideways:p-2",
          "enlarged:gap-1 enlarged:p-2 enlarged:[&_:is(button,h2,p)]:text-[min(1em,24px)] enlarged:[&_button]:min-h-[48px] enlarged:[&_button]:p-0",
        )}
      >
        <div className="flex items-baseline justify-between gap-3 lg:col-span-2">
          <h2 className="text-guide">指导者判定本题表现</h2>
          {score !== undefined && (
            <p role="status" className="shrink-0 text-muted">
              当前评分 <strong className="text-ink">{score}</strong>
            </p>
          )}
        </div>
        <div className="grid grid-cols-4 gap-2 sideways:gap-1">
          {SCORES.map((value) => (
            <button
              key={value}
              type="button"
              aria-pressed={value === score}
              onClick={() => onJudge(value)}
              className={classes(
                "min-h-12 rounded-control text-base font-bold tabular-nums",
                value === score ? "bg-brand text-white" : "bg-sunk",
              )}
            >
              {value}
            </button>
          ))}
        </div>
        <Button wide size="guide" disabled={score === undefined} onClick={onConfirm}>
          {isLast ? "确认并结束训练" : "确认并进入下一题"}
        </Button>
      </section>
    </AnswerDock>
  );
}

export function LearnerNote() {
  return (
    // On a phone so many words would hide the scene.
    <AnswerDock className="phone:static">
      <div lang="zh-CN" className="w-full max-w-2xl">
        <Notice meaning="info">
          请按照指导者提示描述图片。语音沟通可继续使用电话、微信或腾讯会议；需要留存语音时，请使用右下角云练习室录音面板上传。
        </Notice>
      </div>
    </AnswerDock>
  );
}
