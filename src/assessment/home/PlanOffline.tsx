import { RotateCw } from "lucide-react";
import { useLanguage } from "@/core";
import { Button, StateCard } from "@/core/ui";
import { homeText } from "./homeTexts";

/** Stands in for the plan when its code can't be loaded; the rest of the page works without it. */
export default function PlanOffline() {
  const language = useLanguage();
  return (
    <StateCard
      state="offline"
      title={homeText("planOffline", language)}
      action={
        <Button look="quiet" icon={RotateCw} onClick={() => window.location.reload()}>
          {language.strings.retry}
        </Button>
      }
    />
  );
}
