import { CloudOff, LoaderCircle, type LucideIcon, TriangleAlert, WifiOff } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "./Card";
import { classes } from "./classes";

const SIGNS = { loading: LoaderCircle, empty: CloudOff, offline: WifiOff, failed: TriangleAlert };

type StateCardProps = {
  state: keyof typeof SIGNS;
  /** One sentence. When something failed: what is kept safe. */
  title: ReactNode;
  children?: ReactNode;
  /** The button that fills an empty page or tries again, or several ways on. */
  action?: ReactNode;
  icon?: LucideIcon;
  className?: string;
};

/** Stands where content would be while it is loading, missing or out of reach: no page is ever blank. */
export function StateCard({ state, title, children, action, icon, className }: StateCardProps) {
  const Sign = icon ?? SIGNS[state];
  const loading = state === "loading";
  return (
    <Card
      role={state === "failed" || state === "offline" ? "alert" : "status"}
      aria-busy={loading || undefined}
      className={classes(
        "grid grid-cols-1 justify-items-center gap-3 py-7! text-center low:py-4!",
        className,
      )}
    >
      <Sign aria-hidden className={classes("size-11 text-brand", loading && "animate-spin")} />
      <p className={classes("text-balance", !loading && "font-bold")}>{title}</p>
      {children && <div className="text-muted">{children}</div>}
      {action && (
        // In sight, however much stands above it.
        <div className="sticky bottom-0 -mb-7 grid w-full justify-items-center gap-3.5 rounded-b-card bg-linear-to-b from-white/0 to-white to-20% pt-3 pb-7 low:-mb-4 low:pb-4 sideways:auto-cols-fr sideways:grid-flow-col">
          {action}
        </div>
      )}
    </Card>
  );
}
