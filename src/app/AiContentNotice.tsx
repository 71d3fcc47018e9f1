/*
 * Shows a notice about AI content until it is closed or six seconds have passed, and either way
 * notes that in the device's store so that it stays away afterwards.
 */
import { useEffect, useState } from "react";
import { getDeviceStore } from "@/core";
import { Button } from "@/core/ui";
import { shellText } from "./shellTexts";

const AI_NOTICE_DURATION_MS = 6_000;
/**
 * Changing this key makes the notice appear once more on devices that have already seen it.
 */
const STORE_KEY = "aphasia-app-ai-output-notice:v2";

function wasShown(): boolean {
  try {
    return getDeviceStore().getItem(STORE_KEY) === "shown";
  } catch {
    // A store that cannot be read counts as not shown: better twice than not at all.
    return false;
  }
}

function rememberShown(): void {
  try {
    getDeviceStore().setItem(STORE_KEY, "shown");
  } catch {
    // The notice comes again next time.
  }
}

/** Once on each device, on the first page with AI-generated content. Left too soon, it comes again. */
export function AiContentNotice() {
  const [isVisible, setVisible] = useState(() => !wasShown());
  const close = () => {
    rememberShown();
    setVisible(false);
  };

  useEffect(() => {
    if (!isVisible) return;
    const timer = setTimeout(() => {
      rememberShown();
      setVisible(false);
    }, AI_NOTICE_DURATION_MS);
    // Leaving the page early cancels the timer before it can note anything, which is why the
    // notice returns.
    return () => clearTimeout(timer);
  }, [isVisible]);

  if (!isVisible) return null;
  return (
    // Below the page, where it covers nothing.
    <div
      role="note"
      aria-label={shellText("aiNoticeLabel")}
      aria-live="polite"
      className="flex shrink-0 flex-wrap items-center justify-center gap-x-3 gap-y-2 bg-info-soft px-4 py-2.5 text-guide text-info enlarged:text-note print:hidden"
    >
      <p className="min-w-0 grow basis-[10rem]">{shellText("aiNotice")}</p>
      <Button
        look="quiet"
        size="guide"
        aria-label={shellText("aiNoticeClose")}
        onClick={close}
        className="shrink-0"
      >
        {shellText("aiNoticeOk")}
      </Button>
    </div>
  );
}
