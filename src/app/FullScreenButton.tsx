import { Maximize, Minimize } from "lucide-react";
import { useEffect, useState } from "react";
import { shellText } from "./shellTexts";

const ignoreRefusal = () => {};

export function FullScreenButton() {
  const [isFull, setFull] = useState(false);
  useEffect(() => {
    const onChange = () => setFull(Boolean(document.fullscreenElement));
    document.addEventListener("fullscreenchange", onChange);
    return () => document.removeEventListener("fullscreenchange", onChange);
  }, []);

  const toggle = () =>
    document.fullscreenElement
      ? document.exitFullscreen().catch(ignoreRefusal)
      : document.documentElement.requestFullscreen?.().catch(ignoreRefusal);
  const label = shellText(isFull ? "leaveFullScreen" : "enterFullScreen");
  const Icon = isFull ? Minimize : Maximize;
  return (
    // Only where the page leaves a margin beside its controls.
    <button
      type="button"
      title={label}
      aria-label={label}
      onClick={toggle}
      className="fixed right-6 bottom-6 z-20 grid size-touch place-items-center rounded-full bg-white text-ink shadow-float max-lg:hidden print:hidden"
    >
      <Icon aria-hidden className="size-6" />
    </button>
  );
}
