/*
 * Draws the update dialog over the whole screen and ties it to the phone while it is mounted. On
 * mounting it takes the focus, follows the installation and listens for the back button; on
 * unmounting it undoes all three. What it shows is derived from the view, and each action goes to
 * the gate. A blocking update gets an opaque background and no way to close; otherwise the page
 * behind shines through.
 */
import { CircleCheck, CloudOff, Download, type LucideIcon, RefreshCw, X } from "lucide-react";
import { useEffect, useLayoutEffect, useRef } from "react";
import { getNativePlugin, subscribeToPhone } from "@/core/native";
import { classes, IconButton } from "@/core/ui";
import { keepFocusInside } from "./focus";
import type { UpdateGateView } from "./gateState";
import { UpdateActions } from "./UpdateActions";
import type { UpdateGateControl } from "./updateGate";
import { describeResult, updateText } from "./updateTexts";

interface OverlayProps {
  gate: UpdateGateControl;
  view: UpdateGateView;
}

/** While it is shown it owns the phone's back button, and follows what the updater does. */
export function UpdateOverlay({ gate, view }: OverlayProps) {
  // The manifest's notes are marked zh-CN on their own, because they are shown as published
  // whichever script the dialog uses.
  const { isBlocking, isTraditional, manifest } = view;
  const panel = useRef<HTMLElement>(null);

  // What had the focus before the dialog. It is given back on closing only if it is still in the
  // document.
  const opener = useRef<Element>(null);
  // A layout effect runs before the browser paints and before the effect below. The opener has to
  // be read first, since focusing the panel changes activeElement.
  useLayoutEffect(() => {
    opener.current = document.activeElement;
    // The panel can take this focus only because of its tabIndex of -1, which also keeps it out of
    // the Tab order.
    panel.current?.focus();
  }, []);

  // The gate stays the same for the life of PhoneUpdateGate, so this runs once per showing and not
  // with every new view.
  useEffect(() => {
    const stopFollowing = gate.followInstallation();
    const stopListening = subscribeToPhone(() =>
      getNativePlugin("App").addListener("backButton", gate.goBack),
    );
    return () => {
      stopFollowing();
      stopListening();
      // By now the page behind takes the focus again.
      if (opener.current instanceof HTMLElement && opener.current.isConnected) opener.current.focus();
    };
  }, [gate]);

  return (
    <main
      className={classes(
        "app-update-overlay fixed inset-0 z-50 grid overflow-y-auto pr-[max(1rem,env(safe-area-inset-right))] pl-[max(1rem,env(safe-area-inset-left))] pt-[max(1rem,env(safe-area-inset-top))] pb-[max(1rem,env(safe-area-inset-bottom))]",
        isBlocking ? "bg-paper" : "bg-ink/48",
      )}
      lang={isTraditional ? "zh-HK" : "zh-CN"}
      data-app-update-gate={isBlocking ? "required" : "details"}
      data-product="aphasia"
    >
      <section
        ref={panel}
        role="dialog"
        aria-modal="true"
        aria-labelledby="update-title"
        aria-describedby="update-description"
        tabIndex={-1}
        onKeyDown={(event) => {
          // Escape is swallowed even while blocking, but then closes nothing. Tab is passed on
          // with the event, whose currentTarget is this section, the bounds within which the focus
          // goes round.
          if (event.key === "Escape") {
            event.preventDefault();
            if (!isBlocking) gate.closeUpdateDialog();
          } else if (event.key === "Tab") keepFocusInside(event);
        }}
        className="app-update-panel m-auto grid w-full max-w-md grid-cols-1 gap-5 rounded-card bg-white p-5 shadow-float outline-none enlarged:p-3 md:p-7 sideways:max-w-3xl sideways:grid-cols-2 sideways:gap-y-2 sideways:p-5"
      >
        <header className="app-update-topline flex min-h-touch items-center justify-between font-bold sideways:col-span-full">
          {updateText("heading", isTraditional)}
          {!isBlocking && (
            <IconButton
              icon={X}
              label={updateText("close", isTraditional)}
              onClick={gate.closeUpdateDialog}
              className="app-update-close -mr-2 text-muted"
            />
          )}
        </header>
        <Hero view={view} />
        {view.isAvailable && manifest && (
          <div className="app-update-content grid gap-2">
            <h2 className="text-lead">{updateText("notes", isTraditional)}</h2>
            <p lang="zh-CN" className="app-update-notes whitespace-pre-line wrap-anywhere">
              {manifest.notes}
            </p>
            {view.isUnverified && (
              <p className="app-update-offline text-muted">{updateText("lastResult", isTraditional)}</p>
            )}
          </div>
        )}
        <UpdateActions gate={gate} view={view} />
      </section>
    </main>
  );
}

/**
 * The order matters: a running check hides the earlier result, and a known update is shown even if
 * the last check failed. If the phone is offline but a remembered manifest offers a newer build,
 * the sign is Download, and the text below the notes says the result is an older one. The tick
 * needs both a verified check and no update.
 */
function chooseSign({ isChecking, isAvailable, isUnverified }: UpdateGateView): LucideIcon {
  if (isChecking) return RefreshCw;
  if (isAvailable) return Download;
  return isUnverified ? CloudOff : CircleCheck;
}

/**
 * Its two ids name and describe the dialog, so they must match the aria attributes on the panel.
 * The polite live region lets a screen reader announce a new result without moving the focus.
 */
function Hero({ view }: { view: UpdateGateView }) {
  const Sign = chooseSign(view);
  // An empty description keeps its element, which the style then hides, so the dialog's reference
  // to it stays valid.
  const { title, description } = describeResult(view);
  return (
    <div aria-live="polite" className="app-update-hero grid justify-items-center gap-2 text-center">
      <span className="app-update-symbol grid size-20 place-items-center rounded-full bg-brand-soft text-brand enlarged:hidden sideways:hidden">
        <Sign aria-hidden className={classes("size-10", view.isChecking && "app-update-spin animate-spin")} />
      </span>
      {view.isAvailable && (
        <p className="app-update-version font-bold text-muted">
          {updateText("newVersion", view.isTraditional)} {view.manifest?.versionName}
        </p>
      )}
      <h1 id="update-title" className="text-prompt leading-tight">
        {title}
      </h1>
      <p id="update-description" className="text-balance empty:hidden">
        {description}
      </p>
    </div>
  );
}
