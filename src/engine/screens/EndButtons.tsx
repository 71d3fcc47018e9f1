import { RotateCcw } from "lucide-react";
import type { ReactNode } from "react";
import { useLanguage } from "@/core";
import { Button } from "@/core/ui";

type EndButtonsProps = {
  onBack?: () => void;
  onRestart?: () => void;
  /** Where a training has its own words for them. */
  restart?: ReactNode;
  leave?: string;
};

/** The ways on from a finished session: to practise again, and to leave. */
export function EndButtons({ onBack, onRestart, restart, leave }: EndButtonsProps) {
  const { strings } = useLanguage();
  return (
    <>
      {onRestart && (
        <Button wide icon={RotateCcw} onClick={onRestart}>
          {restart ?? strings.practiceAgainTitle}
        </Button>
      )}
      <Button wide look={onRestart ? "quiet" : "primary"} onClick={onBack}>
        {leave ?? strings.complete}
      </Button>
    </>
  );
}
