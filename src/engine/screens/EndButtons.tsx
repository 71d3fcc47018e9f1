import { RotateCcw } from "lucide-react";
import { useLanguage } from "@/core";
import { Button } from "@/core/ui";

/** The ways on from a finished session. */
export function EndButtons({ onBack, onRestart }: { onBack?: () => void; onRestart?: () => void }) {
  const { strings } = useLanguage();
  return (
    <>
      {onRestart && (
        <Button wide icon={RotateCcw} onClick={onRestart}>
          {strings.practiceAgainTitle}
        </Button>
      )}
      <Button wide look={onRestart ? "quiet" : "primary"} onClick={onBack}>
        {strings.complete}
      </Button>
    </>
  );
}
