import { Maximize, Minimize } from "lucide-react";
import { useFullScreen } from "@/core/ui";
import { shellText } from "./shellTexts";

const ignoreRefusal = () => {};

export function FullScreenButton() {
  const [isFull, toggle] = useFullScreen();
  const label = shellText(isFull ? "leaveFullScreen" : "enterFullScreen");
  const Icon = isFull ? Minimize : Maximize;
  return (
    // Only where the page leaves a margin beside its controls.
    <button
      type="button"
      title={label}
      aria-label={label}
      onClick={() => toggle().catch(ignoreRefusal)}
      className="fixed right-6 bottom-6 z-20 grid size-touch place-items-center rounded-full bg-white text-ink shadow-float max-lg:hidden print:hidden"
    >
      <Icon aria-hidden className="size-6" />
    </button>
  );
}
