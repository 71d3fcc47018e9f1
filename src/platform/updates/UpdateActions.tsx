/*
 * Offers the buttons of the update dialog, chosen from the gate's view. With an update available
 * there is the install button, below it the progress or error of the installation, then a second
 * row to check again or leave. Without one, a single button starts a check. Presses go to the
 * gate, and their effect comes back as a new view, so nothing is stored here.
 */
import { Download, RefreshCw } from "lucide-react";
import { Button } from "@/core/ui";
import type { UpdateGateView } from "./gateState";
import type { UpdateGateControl } from "./updateGate";
import { getInstallLabel, updateText } from "./updateTexts";

interface ActionsProps {
  gate: UpdateGateControl;
  view: UpdateGateView;
}

/**
 * Progress shows while downloading only: during verification the install button stays busy, but
 * the bar is gone. The last button depends on isBlocking: it ends the application when the update
 * is required, and otherwise just closes the dialog.
 */
export function UpdateActions({ gate, view }: ActionsProps) {
  // Both install.error and feedback are shown as they come and marked zh-CN, even when
  // isTraditional switches the labels.
  const { isTraditional, isChecking, install, feedback } = view;
  // The argument sets a check asked for by hand apart from those PhoneUpdateGate starts itself,
  // which pass none.
  const check = () => void gate.runUpdateCheck(true);
  return (
    <div className="app-update-actions grid grid-cols-1 content-start gap-3 sideways:col-start-2 sideways:row-span-2 sideways:row-start-2">
      {view.isAvailable ? (
        <>
          <Button
            icon={Download}
            busy={view.isInstalling}
            wide
            onClick={() => void gate.startOrContinueUpdate()}
            className="app-update-primary tabular-nums enlarged:px-2"
          >
            {getInstallLabel(view)}
          </Button>
          {install.phase === "downloading" && (
            <progress
              aria-label={updateText("progress", isTraditional)}
              max={100}
              value={install.progress}
              className="h-3.5 w-full appearance-none overflow-hidden rounded-full bg-sunk [&::-webkit-progress-bar]:bg-sunk [&::-webkit-progress-value]:bg-teal"
            />
          )}
          {install.error && (
            <p role="status" lang="zh-CN" className="app-update-feedback font-bold wrap-anywhere">
              {install.error}
            </p>
          )}
          <div className="app-update-secondary-row flex flex-wrap gap-3">
            <Button
              look="quiet"
              size="compact"
              busy={isChecking}
              disabled={view.isInstalling}
              onClick={check}
              className="flex-auto"
            >
              {updateText(isChecking ? "checking" : "checkAgain", isTraditional)}
            </Button>
            <Button
              look="quiet"
              size="compact"
              onClick={view.isBlocking ? gate.exit : gate.closeUpdateDialog}
              className="flex-auto"
            >
              {updateText(view.isBlocking ? "exit" : "later", isTraditional)}
            </Button>
          </div>
        </>
      ) : (
        <Button
          icon={RefreshCw}
          busy={isChecking}
          wide
          onClick={check}
          className="app-update-primary enlarged:px-2"
        >
          {updateText(isChecking ? "checking" : "check", isTraditional)}
        </Button>
      )}
      {feedback && (
        <p
          role="status"
          lang="zh-CN"
          data-app-update-status
          className="app-update-feedback text-center font-bold wrap-anywhere"
        >
          {feedback}
        </p>
      )}
    </div>
  );
}
