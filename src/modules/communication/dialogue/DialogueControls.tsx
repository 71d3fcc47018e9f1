/*
 * Draws the controls of a dialogue: a start button while none is live, and otherwise a status
 * line, buttons to clear, talk and hang up, and a field for typed messages. The state comes in as
 * a prop and the actions go to the session; only the typed text is kept here. The recording phase
 * is read from a store of the session's own. The speech value of the services decides whether the
 * talk button is offered beside typing.
 */
import { LoaderCircle, type LucideIcon, Phone, PhoneOff, Send, Trash2 } from "lucide-react";
import { type ComponentProps, useState, useSyncExternalStore } from "react";
import { Button, classes, IconButton, Notice, Phrases, useFocusOnward } from "@/core/ui";
import { useServices } from "@/engine";
import { NOTICES } from "./messages";
import type { DialogueSession, DialogueState } from "./session";
import { TalkButton } from "./TalkButton";
import type { DialogueTexts } from "./texts";

type DialogueControlsProps = { session: DialogueSession; state: DialogueState; texts: DialogueTexts };

/** Starts the dialogue; then everything to answer with, and the ways out. */
export function DialogueControls({ session, state, texts }: DialogueControlsProps) {
  const { isLive, isStarting, outcome } = state;
  // The flag stays false while a live dialogue is still starting, since the talk button is
  // disabled and typed messages are held back until then. The ref sits on the outer box, which
  // stays in place while its content is swapped.
  const dock = useFocusOnward(isLive && !isStarting);
  return (
    <div
      ref={dock}
      className={classes(
        "-mx-4 grid grid-cols-1 gap-2 border-t border-line px-4 pt-2 pb-[max(0.5rem,env(safe-area-inset-bottom))] md:mx-0 md:px-0 sideways:mx-0 sideways:px-0 sideways:col-start-2 sideways:content-start sideways:border-0",
        isLive && "sideways:row-span-2 sideways:row-start-1 sideways:pt-0",
      )}
    >
      {isLive ? (
        <LiveControls {...{ session, state, texts }} />
      ) : (
        <>
          {outcome.step === "tooShort" && <Notice meaning="info">{texts.tooShort}</Notice>}
          <Button data-next wide icon={Phone} title="开始对话" onClick={session.toggleLive}>
            {texts.start}
          </Button>
        </>
      )}
      <p className="text-center leading-snug text-muted low:hidden">
        {isLive ? texts.hangUpHint : texts.startHint}
      </p>
    </div>
  );
}

/**
 * Mounted only while the dialogue is live, so a half-typed message is gone once it ends.
 */
function LiveControls({ session, state, texts }: DialogueControlsProps) {
  const [typed, setTyped] = useState("");
  const { isStarting } = state;
  const { speech } = useServices();
  // The recording phase isn't part of DialogueState, so this subscription is what redraws the talk
  // button when it changes. Both functions are handed over without their object and must work
  // without "this".
  const { phase } = useSyncExternalStore(session.recording.subscribe, session.recording.getState);

  const sendTypedMessage = () => {
    // The send button is never disabled, so this check has to stop both a click and the Enter key.
    // A text of spaces only is ignored. While the dialogue is starting, the text stays in the
    // field and can be sent afterwards.
    if (!typed.trim() || isStarting) return;
    // The field is emptied at once, without waiting for the answer. The variable still holds the
    // text of this render, so the next line sends what was typed, with any spaces around it.
    setTyped("");
    void session.sendDialogueMessage(typed);
  };

  // The row has three columns, and the empty span holds the middle one when speech isn't ready;
  // without it the hang-up button would slide into the middle. Hanging up goes through an arrow
  // function so that stopDialogue doesn't receive the click event as an argument.
  return (
    <>
      <StatusLine state={state} texts={texts} />
      <div className="grid grid-cols-[auto_minmax(0,1fr)_auto] items-start gap-1.5">
        <SideButton icon={Trash2} title="清空对话" onClick={session.clearDialogue} className="bg-sunk">
          {texts.clear}
        </SideButton>
        {speech === "ready" ? (
          <TalkButton
            button={session.talkButton}
            isRecording={phase === "recording"}
            disabled={isStarting}
            texts={texts}
          />
        ) : (
          <span />
        )}
        <SideButton
          icon={PhoneOff}
          title="挂断并获取评分"
          onClick={() => session.stopDialogue()}
          className="bg-wrong-soft text-wrong"
        >
          {texts.hangUp}
        </SideButton>
      </div>
      <form
        className="flex gap-2"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew, in the
          // middle of the talk.
          event.preventDefault();
          sendTypedMessage();
        }}
      >
        <input
          value={typed}
          onChange={(event) => setTyped(event.target.value)}
          aria-label={texts.type}
          placeholder={texts.type}
          autoComplete="off"
          enterKeyHint="send"
          className="min-h-touch min-w-0 flex-1 rounded-control border-2 border-edge bg-white px-4 placeholder:text-muted"
        />
        <IconButton type="submit" icon={Send} label={texts.send} title="发送消息" filled />
      </form>
    </>
  );
}

function StatusLine({ state, texts }: Pick<DialogueControlsProps, "state" | "texts">) {
  const { status, recognizing } = state;
  const { speech } = useServices();
  // Recognition comes before connecting: with one recording being recognised, its notice shows
  // even if the status is "connecting". With neither, the value is false and the line below falls
  // back to the speech state, either the running text or the reason to type instead.
  const waiting = recognizing > 0 ? NOTICES.recognizing : status === "connecting" && NOTICES.starting;
  // The waiting notices aren't picked by training language as the texts are, so they carry their
  // own language mark for screen readers.
  return (
    <p
      role="status"
      className={classes(
        "flex items-center justify-center gap-2 leading-snug text-muted",
        // The buttons say as much, and the talk needs the room.
        !waiting && speech === "ready" && "max-[20rem]:sr-only",
      )}
    >
      {waiting ? (
        <>
          <LoaderCircle aria-hidden className="size-6 animate-spin text-brand" />
          <span lang="zh-CN">{waiting}</span>
        </>
      ) : speech === "ready" ? (
        texts.running
      ) : (
        texts.typeInstead[speech]
      )}
    </p>
  );
}

/**
 * The label has to be a plain string, because Phrases takes it as its text.
 */
type SideButtonProps = ComponentProps<"button"> & { icon: LucideIcon; children: string };

function SideButton({ icon: Icon, className, children, ...rest }: SideButtonProps) {
  // The caller's className colours the round ground of the icon, not the button itself. The
  // button's own classes come after the spread, while its type comes before and could be
  // overridden by a caller.
  return (
    <button
      type="button"
      {...rest}
      className="grid w-20 justify-items-center sideways:w-17 gap-1 rounded-control text-center leading-tight font-bold"
    >
      <span className={classes("grid size-touch place-items-center rounded-full", className)}>
        <Icon aria-hidden className="size-7" />
      </span>
      <span className="phrases max-[20rem]:text-[min(1rem,20px)] sideways:text-note">
        <Phrases text={children} />
      </span>
    </button>
  );
}
