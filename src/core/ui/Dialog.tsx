import { X } from "lucide-react";
import { type ReactNode, useId, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { useLanguage } from "../locale";
import { IconButton } from "./Button";
import { classes } from "./classes";
import { Phrases } from "./Phrases";
import { useStep } from "./useStep";

type DialogProps = {
  title: ReactNode;
  children?: ReactNode;
  /** The answers: the safe one quiet and first, the next step below it. */
  footer?: ReactNode;
  /**
   * Escape, a press outside, the close button and the device's back button. Without it only the answers lead on, and
   * the back button leaves the page.
   */
  onClose?: () => void;
  /** False when the answers already hold a way out. */
  closeButton?: boolean;
  /** Sets the title in a pine band; for a welcome only. */
  welcome?: boolean;
  /** Room for a form or a document instead of one question. */
  wide?: boolean;
  /** Where its texts keep another script than the page. */
  lang?: string;
  className?: string;
};

/**
 * A modal dialog, open for as long as it is drawn. The platform's own dialog keeps the focus inside and the page
 * behind it out of reach.
 */
export function Dialog({
  title,
  children,
  footer,
  onClose,
  closeButton = Boolean(onClose),
  welcome = false,
  wide = false,
  lang,
  className,
}: DialogProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  const pressedOutside = useRef(false);
  const titleId = useId();
  const { strings } = useLanguage();

  useLayoutEffect(() => {
    const element = dialog.current;
    const opener = document.activeElement;
    element?.showModal();
    // Without a close button the first answer takes the focus: the safe one, or the only one. What is in sight still
    // begins with the question.
    if (!element?.querySelector("header button"))
      element?.querySelector<HTMLElement>("footer button")?.focus({ preventScroll: true });
    return () => {
      element?.close();
      if (opener instanceof HTMLElement && opener.isConnected) opener.focus();
    };
  }, []);

  useStep(Boolean(onClose), () => {
    onClose?.();
    // Some ask first, and stay.
    return false;
  });

  return createPortal(
    <dialog
      ref={dialog}
      lang={lang}
      aria-labelledby={titleId}
      onKeyDown={(event) => {
        // While Chinese is being typed, Escape belongs to the input method.
        if (event.key !== "Escape" || event.nativeEvent.isComposing) return;
        event.preventDefault();
        event.stopPropagation();
        onClose?.();
      }}
      onCancel={(event) => {
        // A phone's back key comes as this event alone.
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        onClose?.();
      }}
      onClose={(event) => {
        // Browsers let an insistent user close any dialog; one that must be answered comes back.
        const element = event.currentTarget;
        if (event.target !== element || !element.isConnected || element.open) return;
        if (onClose) onClose();
        else element.showModal();
      }}
      onPointerDown={(event) => {
        pressedOutside.current = event.target === event.currentTarget;
      }}
      onClick={(event) => {
        // React would hand the press on to whatever the dialog was opened from.
        event.stopPropagation();
        if (event.target === event.currentTarget && pressedOutside.current) onClose?.();
      }}
      className={classes(
        "m-auto max-h-[90dvh] w-[calc(100vw-2rem)] scroll-pb-28 flex-col overflow-y-auto overscroll-contain rounded-card bg-white text-ink shadow-float open:flex",
        "animate-[appear_300ms_var(--ease-calm)] backdrop:bg-ink/48",
        welcome && "backdrop:backdrop-blur-xs",
        wide ? "max-w-3xl" : "max-w-md",
        className,
      )}
    >
      <header
        className={classes(
          "flex items-center gap-3 px-6",
          welcome ? "bg-brand py-5 text-white" : closeButton ? "pt-4 pr-3" : "pt-6",
        )}
      >
        <h2
          id={titleId}
          className="phrases min-w-0 flex-1 text-prompt leading-tight enlarged:text-lead enlarged:leading-tight"
        >
          <Phrases text={title} />
        </h2>
        {closeButton && (
          <IconButton
            icon={X}
            label={strings.close}
            onClick={onClose}
            className={welcome ? "text-white hover:bg-white/16" : "text-muted"}
          />
        )}
      </header>
      {children && (
        // Long text scrolls by the keyboard, too.
        <div
          tabIndex={wide ? 0 : undefined}
          className={classes("px-6 py-5", wide && "min-h-40 overflow-y-auto -outline-offset-4")}
        >
          {children}
        </div>
      )}
      {footer && (
        // In sight at once: in large letters, or on a phone held sideways, the text runs on below it. It leaves room to type.
        <footer className="sticky bottom-0 z-1 typing:static grid gap-3 bg-linear-to-b from-white/0 to-white to-20% px-6 pt-3 pb-7 low:pb-5 sideways:auto-cols-fr sideways:grid-flow-col">
          {footer}
        </footer>
      )}
    </dialog>,
    document.body,
  );
}
