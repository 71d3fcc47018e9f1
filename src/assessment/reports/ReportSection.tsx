import type { ReactNode } from "react";
import { Card, classes } from "@/core/ui";

type ReportSectionProps = {
  title?: string;
  /** Stands beside the title. */
  actions?: ReactNode;
  /** Longer than a page: may go on over the next one. */
  isLong?: boolean;
  children: ReactNode;
};

/** A card on the screen; on paper only its heading sets it apart. */
export function ReportSection({ title, actions, isLong = false, children }: ReportSectionProps) {
  return (
    <Card className={classes("print:rounded-none print:border-0! print:p-0", isLong && "break-inside-auto!")}>
      {title && (
        <div className="mb-3 flex flex-wrap items-center justify-between gap-x-4 gap-y-2 break-after-avoid print:mb-1">
          <h3 className="text-lead print:text-guide">{title}</h3>
          {actions}
        </div>
      )}
      {children}
    </Card>
  );
}
