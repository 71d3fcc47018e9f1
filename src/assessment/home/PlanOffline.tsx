import { RotateCw } from "lucide-react";
import { useState } from "react";
import { useLanguage } from "@/core";
import { Button, StateCard } from "@/core/ui";
import { homeText } from "./homeTexts";

type PlanOfflineProps = { onRetry?: () => unknown };

/** Stands in for the plan when it, or its code, can't be loaded; the rest of the page works without it. */
export default function PlanOffline({ onRetry = () => window.location.reload() }: PlanOfflineProps) {
  const language = useLanguage();
  const [isTrying, setTrying] = useState(false);
  async function retry() {
    setTrying(true);
    await onRetry();
    setTrying(false);
  }
  return (
    <StateCard
      state="offline"
      title={homeText("planOffline", language)}
      action={
        <Button look="quiet" icon={RotateCw} busy={isTrying} onClick={retry}>
          {language.strings.retry}
        </Button>
      }
    />
  );
}
