/*
 * A dialog collects the score and comments for the group that has just been practised and submits
 * them through the room. The fields are controlled: each edit goes to `room.editScore` and comes
 * back in `state`, so nothing typed is held here. The mode picks the wording and whether the
 * comment on the whole session is asked for. A failed submission shows through `dialogError`,
 * which also marks the score field as invalid.
 */
import { useId } from "react";
import { Button, classes, Dialog, Field, Notice, TextField } from "@/core/ui";
import { opensAnother } from "../room/guideControls";
import type { CloudRoomState, CloudRoomStore, ScoreDialogMode } from "../types";

/**
 * Strings, because they are compared by `===` with the text of the score field. Typing 80 by hand
 * therefore lights the 80 button too, while "080" lights none.
 */
const QUICK_SCORES = ["100", "80", "60", "0"];

/**
 * One key more than the modes used below: "another" is a restart that leads to a different
 * training.
 */
const TEXTS = {
  restart: {
    title: (groupIndex: number) => `第 ${groupIndex} 组评分`,
    advice: "请先给当前这一组评分，然后进入下一组。",
    submit: "保存并再练一组",
  },
  another: {
    title: (groupIndex: number) => `第 ${groupIndex} 组评分`,
    advice: "请先给当前这一组评分，然后打开新选的训练。",
    submit: "保存并打开训练",
  },
  complete: {
    // Takes no group number; the caller passes one all the same, and it is ignored.
    title: () => "完成本次云训练",
    advice: "请给最后一组评分；本次云训练评价可选填写。",
    submit: "保存并完成训练",
  },
};

type ScoreDialogProps = { room: CloudRoomStore; state: CloudRoomState; mode: ScoreDialogMode };

/** The guide judges the group that was just practised, before the next one or the end. */
export function ScoreDialog({ room, state, mode }: ScoreDialogProps) {
  const { scoreText, groupComment, sessionComment, dialogError } = state;
  // The submit button sits in the dialog's footer, outside the form element. This id ties the two
  // together, so that the button and the Enter key take the same path through `onSubmit`.
  const form = useId();
  // Only a restart can turn into "another". With mode "complete" the test stops at its first half,
  // and the closing texts are used whatever training is selected.
  const texts = TEXTS[mode === "restart" && opensAnother(state) ? "another" : mode];
  return (
    <Dialog
      lang="zh-CN"
      title={texts.title(state.groupIndex)}
      onClose={room.closeScoreDialog}
      closeButton={false}
      footer={
        <div className="grid gap-3 md:grid-cols-[1fr_2fr]">
          <Button look="quiet" size="guide" onClick={room.closeScoreDialog}>
            取消
          </Button>
          <Button type="submit" size="guide" form={form}>
            {texts.submit}
          </Button>
        </div>
      }
    >
      <form
        id={form}
        // The room's own messages say what is wrong.
        noValidate
        className="grid gap-3 text-guide"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew, which
          // would throw the guide out of the room.
          event.preventDefault();
          void room.submitCloudGroupScore();
        }}
      >
        <p>{texts.advice}</p>
        <div className="grid grid-cols-[repeat(auto-fit,minmax(3.25rem,1fr))] gap-2">
          {QUICK_SCORES.map((score) => (
            <button
              key={score}
              type="button"
              aria-pressed={score === scoreText}
              onClick={() => room.editScore({ scoreText: score })}
              className={classes(
                "min-h-12 rounded-control text-base font-bold tabular-nums",
                score === scoreText ? "bg-brand text-white" : "bg-sunk",
              )}
            >
              {score}
            </button>
          ))}
        </div>
        <Field
          compact
          label="本组评分"
          type="number"
          min={0}
          max={100}
          value={scoreText}
          invalid={dialogError !== ""}
          onChange={(event) => room.editScore({ scoreText: event.target.value })}
        />
        <Field
          compact
          label="本组备注"
          placeholder="可选，如：提示后能完成"
          value={groupComment}
          onChange={(event) => room.editScore({ groupComment: event.target.value })}
        />
        {mode === "complete" && (
          <TextField
            compact
            label="本次云训练评价"
            placeholder="可选，记录到练习者个人中心训练记录"
            rows={4}
            value={sessionComment}
            onChange={(event) => room.editScore({ sessionComment: event.target.value })}
          />
        )}
        {dialogError && <Notice meaning="wrong" title={dialogError} />}
      </form>
    </Dialog>
  );
}
