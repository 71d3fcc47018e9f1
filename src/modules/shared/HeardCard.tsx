import type { ReactNode } from "react";
import { Card } from "@/core/ui";

type HeardCardProps = {
  /** A `ListenButton`. */
  button: ReactNode;
  /** What there is to read beside it. */
  children: ReactNode;
};

/** The white card of a task that is heard. */
export function HeardCard({ button, children }: HeardCardProps) {
  return (
    <Card
      data-asked
      className="answer-glow flex w-full flex-wrap items-center justify-center gap-x-4 gap-y-2 md:gap-x-8 low:p-3"
    >
      {button}
      <div className="grid min-w-0 grow basis-32 enlarged:basis-full justify-items-center gap-2 text-center md:basis-auto md:grow-0">
        {children}
      </div>
    </Card>
  );
}
