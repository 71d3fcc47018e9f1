import { TriangleAlert, X } from "lucide-react";
import type { ReactNode } from "react";
import { useLanguage } from "../locale";
import { Notice } from "./Badge";
import { IconButton } from "./Button";
import { classes } from "./classes";

type BannerProps = {
  meaning: "correct" | "almost" | "wrong";
  children: ReactNode;
  /** At the end of a page whose buttons must never move, not even for a notice. */
  atFoot?: boolean;
  /** Warnings and faults stay until they are closed, so they need this. */
  onClose?: () => void;
};

/**
 * Says how the last action went. It has room of its own at the head of the page, or at its foot, and stays in sight when
 * the page scrolls: put it first or last in what is as long as the page, and is no grid.
 */
export function Banner({ meaning, atFoot = false, children, onClose }: BannerProps) {
  const { strings } = useLanguage();
  return (
    <div
      className={classes(
        "sticky z-38 mx-auto mt-2 mb-3 w-fit max-w-[min(36rem,100%-1.5rem)] shrink-0 rounded-control shadow-float",
        atFoot ? "bottom-3" : "top-2",
      )}
    >
      <Notice
        meaning={meaning}
        icon={meaning === "almost" ? TriangleAlert : undefined}
        className="enlarged:px-3 enlarged:py-2 enlarged:text-note enlarged:leading-tight enlarged:*:first:hidden"
        title={
          <span className="flex items-center gap-2">
            <span className="flex-1">{children}</span>
            {onClose && (
              <IconButton
                icon={X}
                label={strings.close}
                onClick={onClose}
                className="-my-3 -mr-3 shrink-0 text-current"
              />
            )}
          </span>
        }
      />
    </div>
  );
}
