import { useEffect, useState } from "react";
import { getDeviceStore } from "@/core";
import { Button } from "@/core/ui";
import { shellText } from "./shellTexts";

const AI_NOTICE_DURATION_MS = 6_000;
const STORE_KEY = "aphasia-app-ai-output-notice:v2";

function wasShown(): boolean {
  try {
    return getDeviceStore().getItem(STORE_KEY) === "shown";
  } catch {
    return false;
  }
}

/** Once on each device, on the first page with AI-generated content. */
export function AiContentNotice() {
  const [isVisible, setVisible] = useState(() => !wasShown());

  useEffect(() => {
    if (!isVisible) return;
    try {
      getDeviceStore().setItem(STORE_KEY, "shown");
    } catch {
      // The notice comes again next time.
    }
    const timer = setTimeout(() => setVisible(false), AI_NOTICE_DURATION_MS);
    return () => clearTimeout(timer);
  }, [isVisible]);

  if (!isVisible) return null;
  return (
    // Below the page, where it covers nothing, and nothing moves when it goes.
    <div
      role="note"
      aria-label={shellText("aiNoticeLabel")}
      aria-live="polite"
      className="flex shrink-0 flex-wrap items-center justify-center gap-x-3 gap-y-2 bg-info-soft px-4 py-2.5 text-guide text-info lg:pr-24 print:hidden"
    >
      <p className="min-w-0 grow basis-40">{shellText("aiNotice")}</p>
      <Button
        look="quiet"
        size="guide"
        aria-label={shellText("aiNoticeClose")}
        onClick={() => setVisible(false)}
        className="shrink-0"
      >
        {shellText("aiNoticeOk")}
      </Button>
    </div>
  );
}
