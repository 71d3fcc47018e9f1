import { TriangleAlert, X } from "lucide-react";
import type { ReactNode } from "react";
import { useLanguage } from "../locale";
import { Notice } from "./Badge";
import { IconButton } from "./Button";

type BannerProps = {
  meaning: "correct" | "almost" | "wrong";
  children: ReactNode;
  /** Warnings and faults stay until they are closed, so they need this. */
  onClose?: () => void;
};

/**
 * Says how the last action went. It stands at the head of the page, in room of its own, and stays in sight when the page
 * scrolls: put it first in what is as long as the page, and is no grid.
 */
export function Banner({ meaning, children, onClose }: BannerProps) {
  const { strings } = useLanguage();
  return (
    <div className="sticky top-2 z-38 mx-auto mt-2 mb-3 w-fit max-w-[min(36rem,100%-1.5rem)] shrink-0 rounded-control shadow-float">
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
