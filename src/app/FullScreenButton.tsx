import { Maximize, Minimize } from "lucide-react";
import { classes, useFullScreen } from "@/core/ui";
import { isNativeShell } from "./nativeShell";
import { shellText } from "./shellTexts";

/** Not on iPhones, nor in the phone application, which fills the screen already. */
export const canFillScreen = () => document.fullscreenEnabled && !isNativeShell();

const ignoreRefusal = () => {};

/** With words it is a row of the menu, else an icon. */
export function FullScreenButton({
  withWords = false,
  className,
}: {
  withWords?: boolean;
  className: string;
}) {
  const [isFull, toggle] = useFullScreen();
  if (!canFillScreen()) return null;
  const label = shellText(isFull ? "leaveFullScreen" : "enterFullScreen");
  const Icon = isFull ? Minimize : Maximize;
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      onClick={() => toggle().catch(ignoreRefusal)}
      className={classes("rounded-control print:hidden", className)}
    >
      <Icon aria-hidden className="size-6 shrink-0 text-muted" />
      {withWords && label}
    </button>
  );
}
