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

/** Says how the last action went, at the top of the screen, for as long as it takes to read. */
export function Banner({ meaning, children, onClose }: BannerProps) {
  const { strings } = useLanguage();
  return (
    // On a phone it stays below the top bar and behind the open menu: the way on must not be covered. Wide screens have
    // the menu beside the page, and on a phone held sideways it leaves little room. `--banner-top` makes way for a bar.
    <div className="fixed inset-x-0 top-[calc(env(safe-area-inset-top)+var(--banner-top,4rem))] z-46 mx-auto w-fit max-w-[min(36rem,calc(100vw-1.5rem))] rounded-control shadow-float md:top-[max(var(--banner-top,0.75rem),env(safe-area-inset-top))] sideways:top-[max(var(--banner-top,0.75rem),env(safe-area-inset-top))] md:left-64 md:max-w-[min(36rem,calc(100vw-17.5rem))]">
      <Notice
        meaning={meaning}
        icon={meaning === "almost" ? TriangleAlert : undefined}
        title={
          <span className="flex items-center gap-2">
            <span className="flex-1">{children}</span>
            {onClose && (
              <IconButton
                icon={X}
                label={strings.close}
                onClick={onClose}
                className="-my-3 -mr-3 text-current"
              />
            )}
          </span>
        }
      />
    </div>
  );
}
